namespace Velmorin.Client.Features;

/// <summary>A door with some of the people who wait behind it.</summary>
public sealed class RecruitArch : RecruitFellowTypeButton
{
    const float ArchHeight = 650, Foot = 120, Rim = 8;

    readonly Label titleTMP = new Label(Texts.Title(38, Colors.DeepSea).InMiddle()).Shrinking();
    readonly Label obtainedTMP = new(Texts.Strong(24, Colors.MutedInk).InMiddle());
    readonly Picture left = new Picture { DrawnWidth = 380 }.AtCenter(-128, -110, 380, 570);
    readonly Picture right = new Picture { DrawnWidth = 380 }.AtCenter(128, -110, 380, 570);
    readonly Picture middle = new();

    public RecruitArch(Tone light) : base(ArchHeight)
    {
        var people = new Node { left, right, middle }.Fill();
        Body.Add(new Shape(Wares.Arch(DoorWidth)).Fill(), Wares.ArchField(light, DoorWidth - 2 * Rim, ArchHeight - Foot - Rim, people).AtTop(Rim));
        Body.Add(new Column { titleTMP, obtainedTMP }.Spreading(Spread.Center).FillBottom(Foot, margin: 16));
    }

    /// <summary>The first three; one alone is larger.</summary>
    public void ShowPeople(GameUi ui, List<SummonConfigData> rows)
    {
        var pictures = rows.Take(3).Select(row => ui.PersonOf(row.Reward.RewardId)?.DefaultAssets.PreviewBig).ToList();
        var width = pictures.Count > 1 ? 440 : 580;
        middle.DrawnWidth = width;
        middle.AtTop(pictures.Count > 1 ? 40 : -10, width, width * 1.5f).ShowPicture(pictures.ElementAtOrDefault(0));
        left.ShowPicture(pictures.ElementAtOrDefault(1));
        right.ShowPicture(pictures.ElementAtOrDefault(2));
    }

    protected override NotificationDot NewDot() => new NotificationDot().AtBottomRight(-6, Foot - 16);

    protected override void Write(string title, string obtained, bool isLocked)
    {
        titleTMP.Text = title;
        obtainedTMP.ShowText(obtained);
    }
}
