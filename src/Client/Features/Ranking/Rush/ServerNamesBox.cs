namespace Velmorin.Client.Features;

/// <summary>The servers that take part. Of more than ten, the others unfold on request.</summary>
sealed class ServerNamesBox : Row
{
    const int InALine = 5, Folded = 10;
    const float LineHeight = 30, Margin = 12;
    const double AnimationDuration = 0.25;

    readonly Label serverNames = new(Texts.Strong(24, Colors.Cream) with { LineHeight = LineHeight }) { Tags = false };
    readonly UIButton buttonDetails = Buttons.Round("caret-down-bold", size: 64);
    readonly UIButton buttonDetailsCollapse = Buttons.Round("caret-up-bold", size: 64);
    List<string> servers = [];
    Tween? unfolding;

    public ServerNamesBox() : base(14, Align.Start)
    {
        Padding = new(20, Margin);
        this.On(Shapes.DarkBox).Clipped(30);
        Add(new Picture("globe-hemisphere-west-fill") { Tint = Colors.Gold }.Sized(LineHeight, LineHeight), serverNames, buttonDetails, buttonDetailsCollapse);
        buttonDetails.SetOnClickAction(() => Unfold(true));
        buttonDetailsCollapse.SetOnClickAction(() => Unfold(false));
    }

    public void Init(List<string> names)
    {
        servers = names;
        Unfold(false).Complete();
    }

    Tween Unfold(bool isExpanded)
    {
        var folds = servers.Count > Folded;
        (buttonDetails.Active, buttonDetailsCollapse.Active) = (folds && !isExpanded, folds && isExpanded);
        var lines = servers.Take(isExpanded ? servers.Count : Folded).Chunk(InALine).Select(line => string.Join("   ", line)).ToList();
        serverNames.Text = string.Join('\n', lines);
        unfolding?.Stop();
        var height = Math.Max(lines.Count * LineHeight, folds ? 64 : 0) + 2 * Margin;
        return unfolding = this.Play(Tween.Between(Size.Y, height, now => Height = now, AnimationDuration, Ease.Linear).Unscaled());
    }
}
