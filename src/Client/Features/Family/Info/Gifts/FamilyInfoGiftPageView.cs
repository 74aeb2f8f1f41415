namespace Velmorin.Client.Features;

/// <summary>Gifts of both kinds, the plainest first. The chosen one stands on show, and is given one by one or several at once.</summary>
public sealed partial class FamilyInfoGiftPageView(GameUi ui) : FamilyInfoPageView(ui, "#label_page_gifts", "gift-fill")
{
    const double FlightSeconds = 0.5;

    /// <summary>So many fit into a row.</summary>
    const int MostOfAKind = 5;

    string? selectedGiftId;
    Tween? flight;

    protected override void OnCreated()
    {
        giftButton.SetOnClickAction(() => OnGift(1));
        batchGiftButton.SetOnClickAction(OnBatchGiftButtonClick);
    }

    public override void Reset() => selectedGiftId = null;

    protected override void OnDisabled()
    {
        flight?.Stop();
        flyingGift.Active = false;
    }

    public override void Refresh()
    {
        var (forIntimacy, forBlessing) = (Module.GetIntimacyGifts(Profile), Module.GetBlessingPowerGifts(Profile));
        selectedGiftId ??= InOrder(forIntimacy).Concat(InOrder(forBlessing)).FirstOrDefault();
        ShowCells(intimacyGifts, forIntimacy);
        ShowCells(blessingPowerGifts, forBlessing);
        if (selectedGiftId is not { } id) return;

        var (kind, points) = forIntimacy.ContainsKey(id) ? (GiftType.Intimacy, forIntimacy[id]) : (GiftType.BlessingPower, forBlessing[id]);
        (giftIcon.Address, giftName.Text) = (Ui.IconOf(id), "#" + id);
        giftTypeIcon.Address = kind == GiftType.Intimacy ? CommonSprites.IntimacyIcon : CommonSprites.BlessingPowerIcon;
        giftDescription.Text = Ui.Localization.GetTranslation($"#gift_{kind}_description".ToLowerInvariant(), points);
    }

    static IEnumerable<string> InOrder(IReadOnlyDictionary<string, int> gifts) => gifts.Keys.OrderBy(id => gifts[id]).Take(MostOfAKind);

    void ShowCells(Row cells, IReadOnlyDictionary<string, int> gifts) =>
        cells.Show(InOrder(gifts), () => new FamilyInfoGiftView(Ui), (cell, id) => cell.Init(id, id == selectedGiftId, SelectGift));

    void SelectGift(string giftId)
    {
        selectedGiftId = giftId;
        Refresh();
        giftIcon.Pop();
    }

    void OnBatchGiftButtonClick()
    {
        if (selectedGiftId is not { } id || !Ui.Affords(id, 1)) return;
        Ui.Show(new SelectResourcesSliderWindow.ShowData(id, Ui.Player.Count(id), OnGift, ButtonText: "#family_info_batch_gift"));
    }

    void OnGift(ulong count)
    {
        if (selectedGiftId is not { } id) return;
        if (Buy([new(id, count)], new FamilyGiftCommand { Id = Member.Id, GiftId = id, Count = count }, "heart")) HandOver();
    }

    /// <summary>The gift flies from its stand into the hands.</summary>
    void HandOver()
    {
        var (person, receiver) = (InfoWindow.CommonDataView.Person, Member);
        var way = person.ToCanvas(person.Size * new Vector2(0.5f, 0.25f)) - giftIcon.ToCanvas(giftIcon.Size / 2);
        flight?.Stop();
        (flyingGift.Address, flyingGift.Active, flyingGift.Position, flyingGift.Scale) = (giftIcon.Address, true, giftIcon.Position, Vector2.One);
        flight = this.Play(new TweenSequence()
            .Chain(flyingGift.MoveTo(giftIcon.Position + way, FlightSeconds, Ease.InQuad))
            .Together(flyingGift.ScaleTo(0.5f, FlightSeconds))
            .OnComplete(() =>
            {
                flyingGift.Active = false;
                // The player may have stepped on to somebody else meanwhile.
                if (Member == receiver) InfoWindow.CommonDataView.Rejoice("pat_happy");
            }));
    }
}
