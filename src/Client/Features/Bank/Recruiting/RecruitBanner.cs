namespace Velmorin.Client.Features;

/// <summary>The door to the guests of an event.</summary>
public sealed class RecruitBanner : RecruitFellowTypeButton
{
    const float BannerHeight = 186, Rim = 6;

    readonly Label titleTMP = new Label(Texts.Title(31, Colors.Cream).OverPicture()).Shrinking();
    readonly Shape lockedGroup = new(new ShapeStyle(Form.Rectangle, Colors.Wash(0.7f))) { new LockDisc(80).AtCenter(126) };

    public RecruitBanner(string picture) : base(BannerHeight)
    {
        Body.Add(new Shape(Wares.Card with { Form = new Rounded(28) }).Fill());
        Body.Add(new Node { new Picture(picture).AtCenter(14, 0, 604, 175), lockedGroup.Fill() }.Fill(Rim).Clipped(22), titleTMP.At(26, 16, 224, 154));
    }

    protected override void Write(string title, string obtained, bool isLocked) => (titleTMP.Text, lockedGroup.Active) = (title, isLocked);
}
