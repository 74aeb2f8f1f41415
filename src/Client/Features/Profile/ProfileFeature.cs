namespace Velmorin.Client.Features;

public sealed class ProfileFeature : Feature
{
    public override void Register(IServiceCollection services) =>
        services.AddDoor<Doors.Profile, WindowManager>((windows, _) => windows.Show<ProfileWindow>());
}
