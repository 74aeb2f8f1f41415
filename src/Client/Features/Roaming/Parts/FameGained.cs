namespace Velmorin.Client.Features;

/// <summary>The fame of some walks, and how far that is towards the next rank.</summary>
public sealed class FameGained : Row
{
    readonly GameUi ui;
    readonly Label fameUpLabel = new(Texts.Strong(30, Colors.PositiveOnCream));
    readonly UISlider sliderFame = new(Colors.Stamina, track: Colors.White) { Width = 200 };

    public FameGained(GameUi ui) : base(18)
    {
        (this.ui, Height, Padding) = (ui, 84, new(26, 0));
        this.On(Shapes.SeaCard).Add(new Picture("item-fame").Sized(48, 48), fameUpLabel, sliderFame.Growing());
    }

    /// <param name="withBar">False where the rank's bars stand beside it.</param>
    public void Show(int walks, bool withBar = true)
    {
        var player = ui.Player;
        var gained = RoamingCommandProcessor.GetFameForRoaming(player.Profile, player.Rules) * (ulong)walks;
        var (has, needs) = (player.Count(ResourcesUtils.Fame), ProfileCommandProcessor.RankOf(player.Profile, player.Rules).fame);
        (fameUpLabel.Text, sliderFame.Active, Spread) = (ui.Text("#fame_plus_text", gained.Short()), withBar, Spread.Center);
        sliderFame.Init(has - Math.Min(has, gained), needs);
        sliderFame.SlideTo(has, needs, has.OutOf(needs), Motion.CountUp);
    }
}
