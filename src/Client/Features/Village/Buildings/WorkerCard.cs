/*
 * A pressable card for one fellow, filled in one of two ways. ShowOwned reads the player's own
 * fellow for rarity, level, bonus and workplace, and sets IsIdle for the caller to read
 * afterwards. ShowUnmet has only the config to go by and locks the card.
 */
namespace Velmorin.Client.Features;

/// <summary>A fellow who could work in a building, with what that would bring.</summary>
public sealed class WorkerCard : UIButton
{
    const float CardWidth = 214;

    readonly CharacterCard card = new(CardWidth, 298);
    readonly Label earning = new Label(Texts.Strong(24, Colors.PositiveOnCream).InMiddle()).Shrinking();
    readonly GameUi ui;

    public WorkerCard(GameUi ui)
    {
        (this.ui, Width, Height, PressedScale, SuppressUnassignedClickLog) = (ui, CardWidth, 350, 0.96f, true);
        // The picture card takes 298 of the height of 350, so the 34 of the earning fit into the
        // 52 beneath it.
        Add(card.AtTop(0), earning.FillBottom(34));
    }

    /// <summary>Works nowhere yet.</summary>
    public bool IsIdle { get; private set; }

    public void ShowOwned(FellowConfigData config, VillageBuilding building)
    {
        var (profile, fellows, texts) = (ui.Player.Profile, ui.Player.Rules.FellowModule, ui.Localization);
        // For a fellow the player doesn't have, the card stays as it was, IsIdle included.
        if (!profile.TryGetFellow(config.Id, out var fellow)) return;
        card.Init(fellows.GetRarity(profile, fellow), config.Type, fellows.GetAssets(profile, fellow)!.PreviewBig, NameOf(config),
            texts.GetTranslation("#fellow_preview_level", fellow.Level.Digits()));
        earning.Text = texts.GetTranslation("#fellow_info_earning_plus", building.BonusOf(fellow));

        // Counts from 1, with 0 for a fellow who isn't in this building, since IndexOf then gives
        // -1. The second in the list is marked as chosen with order 2.
        var place = building.Record.fellows.IndexOf(fellow.Id) + 1;
        (card.IsChosen, card.Order) = (place > 0, place);
        var workplace = building.WorkplaceOf(fellow.Id);
        IsIdle = workplace is null;
        // Only work in another building shows as Working. A fellow of this building keeps the
        // Normal state and is marked by IsChosen, though neither is idle.
        if (place == 0 && workplace is { } elsewhere)
        {
            card.SetState(CharacterCard.CardState.Working, texts.GetTranslation("#fellow_is_working_in", texts.GetTranslation(elsewhere.NameKey())));
        }
        else
        {
            card.SetState(CharacterCard.CardState.Normal);
        }
    }

    public void ShowUnmet(FellowConfigData config)
    {
        card.Init(config.BaseRarity, config.Type, config.Assets.PreviewBig, NameOf(config));
        card.SetState(CharacterCard.CardState.Locked);
    }

    static string NameOf(FellowConfigData config) => FellowModule.GetFellowLocalization(config.Id, FellowLocalization.Name);
}
