namespace Velmorin.Client.Features;

partial class VillageBuildPreviewPopup
{
    readonly Label nameText = new(Texts.WindowTitle);
    readonly BuildingShowcase buildingImage = new(864, 432);
    readonly Label descriptionText = new(Texts.DialogText);
    readonly Label employeesEarningsText = new(Texts.RowTitle with { Color = Colors.DeepSea });
    readonly UIButton buildButton = Buttons.Price("#label_build", ButtonSize.Wide).AnswersEnter();
    readonly Label unlockText = new(Texts.RowTitle);
    readonly Row notBuildIcon = new(20);
    [Unnamed] readonly Row earnings = new(14);

    protected override Node Layout()
    {
        earnings.Add(new Picture("i_resource_gold").Sized(44, 44), employeesEarningsText.Growing());
        notBuildIcon.Add(new LockDisc(72), unlockText.Growing());
        return new Dialog(heading: nameText, icon: "hammer-and-wrench", width: 940)
        {
            buildingImage,
            descriptionText,
            earnings.Padded(new(30, 14)).On(Shapes.SeaCard).Centered(),
            buildButton.Centered(),
            notBuildIcon.Padded(new(24, 16, 34, 16)).On(Shapes.SandCard).Centered(),
        };
    }
}
