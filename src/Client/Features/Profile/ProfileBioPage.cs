namespace Velmorin.Client.Features;

/// <summary>The heroine's story, in the place of the profile's panel.</summary>
public sealed class ProfileBioPage : Node
{
    readonly UIButton hideButton = Buttons.Quiet("#label_back");

    public ProfileBioPage() => this.Sized(ProfileWindow.PanelWidth, ProfileWindow.PanelHeight);

    public void Init(Action onHide) => hideButton.SetOnClickAction(onHide);

    protected override Node Layout() => new Panel("#label_page_bio", width: ProfileWindow.PanelWidth, height: ProfileWindow.PanelHeight, gap: 12)
    {
        new Node { new Picture("chapter-1-arrival").AtCenter(0, 0, 720, 720) }.Sized(694, 290).Clipped(24),
        new ScrollList { new Label(Texts.Body, "#profile_bio") }.Growing(),
        hideButton.Centered(),
    };
}
