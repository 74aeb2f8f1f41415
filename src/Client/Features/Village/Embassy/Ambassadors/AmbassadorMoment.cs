namespace Velmorin.Client.Features;

/// <summary>A happy moment in an ambassador's life: rays, confetti and a ribbon around what a window has to tell.</summary>
static class AmbassadorMoment
{
    /// <summary>Narrow enough in the middle to leave the risen income its place.</summary>
    public const float RibbonWidth = 690;

    /// <param name="aside">How far to the right of the middle the people stand who are celebrated.</param>
    public static FullScreen Screen(TitleRibbon ribbon, float aside, params Node[] content) => new(veil: Colors.RewardVeil)
    {
        new RewardRays { Aside = aside },
        new Confetti().At(40, 0, 400, 240),
        new Confetti().AtTopRight(40, 0, 400, 240),
        content,
        ribbon.AtCenter(aside, 510 - ribbon.Height / 2),
    };

    /// <summary>For a moment without a choice: a tap anywhere goes on. Not while it comes, or a quick hand would close it unseen.</summary>
    public static UIButton TapToContinue(UIWindowBase window)
    {
        var button = new UIButton { PressedScale = 1 };
        button.Add(new Label(Texts.DialogText.OverPicture(), "#tutorial_tap_to_continue").AtBottom(30));
        button.SetOnClickAction(() =>
        {
            if (window.IsAtRest) window.HideWindow();
        });
        return button.AnswersEnter().Fill();
    }

    /// <summary>The insight that the ambassador leaves behind.</summary>
    public static Row Gift(string title, RewardVisual reward) => new Row(20)
    {
        new Picture("wrapped-gift").Sized(80, 80),
        new Label(Texts.Heading with { Color = Colors.DeepSea }, title).Shrinking().Growing(),
        reward,
    }.Padded(new(30, 20)).On(Shapes.SeaCard);
}
