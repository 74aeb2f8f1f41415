namespace Velmorin.Client.Features;

partial class RoamingWindow
{
    readonly Backdrop street = new("scene-market", topFade: true);
    readonly CustomizationSpineLoader heroine = new();
    readonly UIButton roamingEncountersButton = Buttons.Round("sparkling-heart", "#roaming_encounters", 104, colored: true);
    readonly ResourceCapsule roamingResource = new(ui.IconOf(ResourcesUtils.RoamingEnergy));
    readonly UIButton roamingButton = Buttons.Main("#label_roam", ButtonSize.Wide);
    readonly UICheckBox isSkipAnimCheckBox = new UICheckBox().OnPicture();

    protected override Node Layout()
    {
        // The footprints light up one by one, away from the player.
        var steps = new Picture("roaming-steps") { FillFrom = FillFrom.Bottom };
        steps.Moved(time => steps.FillAmount = Math.Min(1, MathF.Floor((float)(time % 3) * 3) / 5));
        return new FullScreen
        {
            street,
            new Shape(Shapes.TopFade).FillTop(170),
            steps.At(820, 500, 300, 320),
            new Picture("roaming-signpost").AtBottomRight(0, 0, 520, 900),
            heroine.AtBottomLeft(60, 0, 685, 970),
            new ScreenHead("#roaming_title"),
            roamingEncountersButton.AtTopRight(70, 30),
            roamingResource.AtBottom(188),
            roamingButton.AtBottom(50, 480),
            isSkipAnimCheckBox.AtBottomLeft(1230, 64),
        };
    }
}
