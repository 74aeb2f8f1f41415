/*
 * Registers the age gate as a single instance and calls it at the TitleShown step.
 */
namespace Velmorin.Client.Features;

public sealed class SettingsFeature : Feature
{
    public override void Register(IServiceCollection services) => services
        .AddSingleton<AgeVerificationModule>()
        .OnLoading<AgeVerificationModule>(LoadingStep.TitleShown, gate => gate.TryShowAgeVerificationWindow());
}
