namespace Velmorin.SharedRules.Tests.Profile;

public sealed class NewProfileTests
{
    internal static async Task<VelmorinGameProfile> Create(bool isProductionServer = false, Guid? userId = null,
        Func<string, Task<bool>>? exists = null) =>
        (VelmorinGameProfile)await new VelmorinGameProfileCreator().CreateDefaultProfile(userId ?? Guid.NewGuid(), "EUR-1",
            "1.1.0", "hash", "raw", null, exists ?? (_ => Task.FromResult(false)), isProductionServer, "ANDROID");

    [Fact]
    public async Task A_new_profile_has_the_hash_that_every_client_expects()
    {
        Assert.Equal(-1271168911, (await Create()).ComputeHash());
    }

    [Fact]
    public async Task The_whole_profile_survives_the_way_through_json()
    {
        var text = RulesJson.Write(await Create());
        Assert.Equal(text, RulesJson.Write(RulesJson.Read<VelmorinGameProfile>(text)));
        Assert.DoesNotContain("ApplicationVersion", text);
    }
}
