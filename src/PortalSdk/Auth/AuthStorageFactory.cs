using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

static class AuthStorageFactory
{
    public static IAuthStorage Create(string encryptionSalt, PortalPlatform machine) =>
        new PrefsAuthStorage(machine.Store, machine.Device, encryptionSalt, machine.Log);
}
