namespace Velmorin.Client.Features;

/// <summary>One meeting of a quick series: gifts stand on mint, closeness on pink.</summary>
public sealed class RoamingQuickElement(GameUi ui) : ListRow
{
    const float OutcomeWidth = 380;

    readonly FaceTile face = new(104);
    readonly AddressableImageAndTextureLoader portraitLoader = new();
    readonly Label descriptionLabel = new(Texts.Body);
    readonly Row rewardContainer = new(20);
    readonly RewardVisual rewardVisual = new(ui, RewardCard.InRow);
    readonly Label rewardLabel = new Label(Texts.RowTitle).Shrinking();
    readonly Row intimacyContainer = new(20);
    readonly Label intimacyLabel = new Label(Texts.RowTitle).Shrinking();

    protected override Node Layout()
    {
        (Height, Padding) = (136, new(18, 2, 2, 2));
        face.Add(portraitLoader.Fill(4));
        rewardContainer.Add(rewardVisual, rewardLabel.Growing());
        intimacyContainer.Add(new Picture("sparkling-heart").Sized(84, 84), intimacyLabel.Growing());
        return new Row(22) { face, descriptionLabel.Growing(), On(rewardContainer, Colors.Hex(0xE0F4EF)), On(intimacyContainer, Colors.Hex(0xFFE8EE)) };

        static Row On(Row outcome, SKColor color) =>
            outcome.Sized(OutcomeWidth, 132).Padded(new(26, 0, 12, 0)).On(new ShapeStyle(new Rounded(0, 20, 20, 0), color));
    }

    public void Init(RoamingEncounter met)
    {
        descriptionLabel.Text = ui.GivingWords(met);
        (rewardContainer.Active, intimacyContainer.Active) = (met.Reward is not null, met.Outcome == RoamingCommandProcessor.RoamingTypeBound);
        (rewardLabel.Text, intimacyLabel.Text) = (ui.GiftName(met), ui.Localization.GetTranslation("#roaming_prize_intimacy_description", met.Amount));
        if (met.Reward is { } gift) rewardVisual.Init(gift);

        var who = ui.PersonOf(met.Row.id);
        face.Init(who?.Rarity ?? FellowRarity.Any, who?.DefaultAssets.PreviewSmall ?? "");
        portraitLoader.Release();
        if (who is null) Life.Start(() => ShowAsDressed(met.Row.id));
    }

    protected override void OnDisabled() => portraitLoader.Release();

    /// <summary>Whoever is neither fellow nor housemate is somebody whom the player dresses.</summary>
    async Task ShowAsDressed(string id)
    {
        var player = ui.Player;
        var look = player.Profile.CharacterCustomization.Settings.GetValueOrDefault(id);
        var preview = player.Table<CharacterCustomPreviewConfigDataProvider>().GetPreview($"i_character_{id.ToLowerInvariant()}_preview_small", look);
        if (!await portraitLoader.Load(preview.Address, preview.CustomColor ?? "")) return;
        CustomizedLook.Of(id, player.Profile, player.Table<CharacterCustomizationColorsConfigDataProvider>(), null)?.Dye(portraitLoader.Material);
    }
}
