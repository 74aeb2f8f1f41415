namespace Velmorin.Client.Ui;

/// <summary>The moment of something that has just opened: light over it and its name on a ribbon. Add it there; it goes by itself.</summary>
public sealed class Opening : Node
{
    public const double Seconds = 1.6;

    readonly Glow light = new(360, Colors.LightGold);
    readonly TitleRibbon ribbon;

    /// <param name="above">Of the ribbon, from the middle of the thing.</param>
    public Opening(string name, float above)
    {
        BlocksPointer = false;
        Add(light, (ribbon = new(name, TitleRibbon.Teal, 340, textSize: 80)).AtCenter(0, above));
        this.AtCenter().Floating();
    }

    protected override void OnCreated()
    {
        this.PlaySound("reward_r");
        ribbon.Pop(1.12f);
        this.Play(light.FadeTo(0, Seconds / 2, delay: Seconds / 4));
        this.Play(this.FadeTo(0, Motion.Change.Seconds, delay: Seconds - Motion.Change.Seconds).OnComplete(Destroy));
    }
}
