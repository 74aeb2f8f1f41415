using Velmorin.PortalSdk.Auth;
using Velmorin.PortalSdk.Platform;
using Velmorin.PortalSdk.Tests.Support;

namespace Velmorin.PortalSdk.Tests.Auth;

public sealed class PrefsAuthStorageTests
{
    readonly MemoryStore store = new();
    readonly LogLines log = new();

    [Fact]
    public void Tokens_are_stored_encrypted_and_never_twice_alike()
    {
        var storage = Open("salt");
        storage.SaveRefreshToken("abc");
        var first = store.GetString("quillora_refresh_token")!;
        storage.SaveRefreshToken("abc");

        Assert.Equal("abc", Open("salt").LoadRefreshToken());
        Assert.NotEqual(first, store.GetString("quillora_refresh_token"));
        Assert.Equal(32, Convert.FromBase64String(first).Length);
    }

    [Fact]
    public void A_stored_token_of_an_earlier_version_can_be_read_with_its_own_key_only()
    {
        // SHA-256 of "devicegamesalt" as the key, the IV 00..0f in front, made with openssl.
        store.SetString("quillora_access_token", "AAECAwQFBgcICQoLDA0ODxWcHB93CxBszzfNy6nPet0=");
        Assert.Equal("abc", Open("salt").LoadAccessToken());
        // One in 256 wrong keys seems to fit.
        Assert.All(Enumerable.Range(0, 2000), i => Assert.Null(Open("salt" + i).LoadAccessToken()));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no base64!")]
    [InlineData("AAAA")]
    public void An_unreadable_token_counts_as_missing_and_stays(string? stored)
    {
        Open("old salt").SaveRefreshToken("abc");
        if (stored is not null) store.SetString("quillora_refresh_token", stored);

        Assert.Null(Open("salt").LoadRefreshToken());

        Assert.StartsWith("Warning: Failed to decrypt refresh token: ", Assert.Single(log.Lines));
        Assert.NotNull(store.GetString("quillora_refresh_token"));
    }

    [Fact]
    public void Clearing_keeps_the_device()
    {
        var storage = Open("salt");
        storage.SaveDeviceId("device-1");
        storage.SaveDeviceId("");
        storage.SaveGuestId("g1");
        storage.SaveAccessToken("token");
        storage.SaveIsGuest(false);
        Assert.False(storage.LoadIsGuest());

        storage.Clear();

        Assert.Equal(["quillora_device_id"], store.Values.Keys);
        Assert.Equal("device-1", storage.LoadDeviceId());
        Assert.Null(storage.LoadIsGuest());
    }

    PrefsAuthStorage Open(string salt) => new(store, new DeviceFacts("device", "game"), salt, log);
}
