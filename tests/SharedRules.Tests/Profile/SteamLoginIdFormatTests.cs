/*
 * Checks that a login id made from a Steam account number leads to the same storage Guid as
 * hashing that number directly.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class SteamLoginIdFormatTests
{
    [Fact]
    public void A_store_account_has_a_login_id()
    {
        var loginId = SteamLoginIdFormat.FromSteamId(76561198000000001);

        Assert.Equal(SteamLoginIdFormat.HashSteamId(76561198000000001), SteamLoginIdFormat.ToStorageGuid(loginId));
        // The prefix alone isn't enough: followed by an empty Guid it is still rejected.
        Assert.All(["", "steam:" + Guid.Empty, Guid.Empty.ToString()], other => Assert.False(SteamLoginIdFormat.IsSteamLoginId(other)));
        Assert.Equal("loginId", Assert.Throws<ArgumentException>(() => SteamLoginIdFormat.ToStorageGuid("x")).ParamName);
    }
}
