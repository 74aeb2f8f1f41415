namespace Velmorin.Client.Features;

/// <summary>The faces that the player's badge can wear: those of everybody who has joined, then the others in shadow.</summary>
public sealed class ProfileChangePortraitWindow(Player player) : UIWindowBase
{
    const float Face = ProfileChangePortraitWindowElement.FaceSize;

    readonly ScrollList portraits = new(new Grid(Face, Face, 26, columns: 6) { Padding = new(18, 16, 12, 30) });

    protected override Node Layout() => new Dialog("#label_change_portrait", width: 1260, height: 790, icon: "framed-picture") { portraits.Growing() };

    protected override void PrepareForShow()
    {
        Refresh();
        portraits.View.Offset = Vector2.Zero;
    }

    void Refresh() => portraits.Show(
        CustomizationUtils.GetIconsToPlayerProfile(player.Profile, player.Rules)
            .OrderByDescending(image => image.IsAvailable).ThenBy(image => image.IconName, StringComparer.Ordinal),
        () => new ProfileChangePortraitWindowElement(),
        (element, image) => element.Init(image, image.IconName == player.Profile.Profile.ProfileImage, () => Choose(element, image)));

    void Choose(ProfileChangePortraitWindowElement element, PlayerProfileImageData image)
    {
        if (!image.IsAvailable || !player.Execute(new ChangeProfileImageCommand { ImageName = image.IconName })) return;
        Refresh();
        element.PopTick();
        this.PlaySound("camera_shutter");
    }
}
