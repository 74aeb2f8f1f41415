namespace Velmorin.Client.Features;

/// <summary>One place of a blessing: a fellow with the power that it adds, a free place, or a lock that tells what opens it.</summary>
public sealed class BlessedFellowCell(GameUi ui) : UIButton
{
    const float Side = 140;

    readonly FaceTile face = new(Side);
    readonly Label power = new(Texts.Strong(24, Colors.Ink));
    readonly Row powerPill = new(6) { Padding = new(10, 4, 14, 4) };
    readonly LockDisc lockDisc = new(52);
    readonly RarityTag rarityTag = new();

    /// <param name="powers">What the blessing adds, by fellow.</param>
    public void ShowFellow(string fellowId, IReadOnlyDictionary<string, ulong> powers)
    {
        var fellow = new FellowCharacter(ui.Player, fellowId);
        Clear(() => ui.Tell(fellow.IsOwned ? fellow.TextKey(FellowLocalization.Name) : "#fellow_preview_locked"));
        face.ShowPerson(fellow);
        (powerPill.Active, power.Text) = (fellow.IsOwned, powers.GetValueOrDefault(fellowId).Short());
    }

    /// <param name="fellowId">For whom the place is kept, if for anybody.</param>
    public void ShowLocked(string reason, string? fellowId = null)
    {
        Clear(() => ui.Refuse(reason));
        if (fellowId is null)
        {
            face.ShowLocked();
            return;
        }
        var fellow = new FellowCharacter(ui.Player, fellowId);
        face.ShowPerson(fellow);
        // The face of a stranger has a lock of its own.
        (face.Alpha, lockDisc.Active) = (0.55f, fellow.IsOwned);
    }

    public void ShowEmpty()
    {
        Clear(() => { });
        face.ShowEmpty();
    }

    /// <summary>Of the fellows whom a free place takes.</summary>
    public void ShowRarity(FellowRarity rarity) => rarityTag.Rarity = rarity;

    public void Hop()
    {
        if (powerPill.Active) face.Pop(1.08f);
    }

    void Clear(Action onTap)
    {
        (face.Alpha, powerPill.Active, lockDisc.Active, rarityTag.Active) = (1, false, false, false);
        SetOnClickAction(onTap);
    }

    protected override Node Layout()
    {
        (Width, Height) = (Side, Side);
        powerPill.On(new ShapeStyle(Form.Pill, Colors.White)).Add(new Picture(CommonSprites.FellowPowerIcon).Sized(32, 32), power);
        return new Node { face.AtCenter(), powerPill.AtBottom(-18), lockDisc.AtCenter(), rarityTag.At(-10, -10) }.Fill();
    }
}
