/*
 * Checks how a player's profile is made, read from storage and loaded. A new one must hash to a
 * fixed number; OnLoadAction then notes version, configs, platform and ids and turns away an older
 * client; characters are added only once. Tests begin from DualRun.NewPlayer, from the creator, or
 * from stored JSON with parts missing.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class NewProfileTests
{
    /// <summary>
    /// A change to the starting state or to the way it is hashed shows up here as another number.
    /// </summary>
    [Fact]
    public void A_new_profile_has_the_hash_that_every_client_expects() =>
        Assert.Equal(-1271168911, DualRun.NewPlayer().ComputeHash());

    [Fact]
    public async Task A_new_profile_remembers_how_it_was_made()
    {
        // The callback calls every code taken, as the next test shows, yet the creator returns:
        // with these arguments the redeem is 285113 and not six letters.
        var profile = (VelmorinGameProfile)await new VelmorinGameProfileCreator().CreateDefaultProfile(Guid.Empty, "EUR-1", "1.1.0",
            "configs", "raw", new Dictionary<string, string> { ["utm"] = "x" }, _ => Task.FromResult(true), true, "STEAM");

        Assert.Equal(("285113", "configs", "EUR-1"), (profile.PlayerRedeem, profile.ConfigsHash, profile.ServerName));
        Assert.False(profile.Profile.IsQA);
        Assert.Equal("x", profile.Profile.QueryParams["utm"]);
        Assert.Equal(profile.Profile.AccountCreatedTime, profile.Profile.LastCommandTime);
        Assert.Equal(("1.1.0", "raw", "STEAM", 1), (profile.Profile.Version, profile.Profile.QuilloraRawUserId,
            profile.Profile.LastPlatform, profile.Village.VillageQuestId["village"]));
    }

    [Fact]
    public async Task Every_player_gets_a_code_of_their_own()
    {
        var asked = new List<string>();
        var redeem = await VelmorinGameProfileCreator.GenerateUniquePlayerRedeem(code =>
        {
            asked.Add(code);
            // True means that the code is in use: the first two are turned down and the third is
            // kept.
            return Task.FromResult(asked.Count < 3);
        });

        Assert.Equal(3, asked.Count);
        Assert.Equal(redeem, asked[2]);
        Assert.Matches("^[A-Z]{6}$", redeem);
    }

    [Fact]
    public void Loading_notes_who_came_and_refuses_an_older_client()
    {
        var profile = DualRun.NewPlayer();
        profile.OnLoadAction("1.1.2", "configs", "", 0, "STEAM", "auth");
        // Null, empty and 0 bring nothing new, so the earlier configs, platform and auth id stay
        // while raw and 7 are added.
        profile.OnLoadAction("1.1.2", null, "raw", 7, "", "");
        // The refused load must not leave any of its values behind, which the checks below
        // confirm.
        var fault = Assert.Throws<InvalidOperationException>(() => profile.OnLoadAction("1.1.1", "older", "x", 1, "x", "x"));

        Assert.StartsWith("[UpdateVersionError]", fault.Message);
        var section = profile.Profile;
        Assert.Equal(("1.1.2", "configs", "raw", 7UL, "STEAM", "auth"), (section.Version, profile.ConfigsHash,
            section.QuilloraRawUserId, section.SteamId, section.LastPlatform, section.AuthId));
        Assert.Equal(new Version(1, 1, 2), section.ApplicationVersion);
    }

    [Fact]
    public void A_stored_profile_may_lack_its_characters_and_its_version()
    {
        var profile = RulesJson.Read<VelmorinGameProfile>("""{"Fellows":null,"Family":null,"Profile":{"Version":null}}""")!;
        Assert.False(profile.HasFellow("tamsin") || profile.HasFamily("amara"));
        // A missing version reads as 0.0, so a client of 1.1.0 is not older and may load.
        Assert.Equal(new Version(), profile.Profile.ApplicationVersion);
        profile.AddFellow(new() { Id = "tamsin" });
        profile.AddFamily(new() { Id = "amara" });
        profile.OnLoadAction("1.1.0", null, null, 0, null, null);

        Assert.True(profile.HasFellow("tamsin") && profile.HasFamily("amara"));
        Assert.Equal("1.1.0", profile.Profile.Version);
    }

    [Fact]
    public void Characters_join_once_whatever_the_case_of_their_id()
    {
        var profile = DualRun.NewPlayer();
        profile.AddFellow(new() { Id = "Lyra_2" });
        // Recording starts after the first add, so the one error can only come from the second.
        using var log = RecordingLog.Start();
        profile.AddFellow(new() { Id = "LYRA_2" });

        Assert.True(profile.HasFellow("lyra_2"));
        Assert.Single(profile.Fellows.Collection!);
        Assert.Equal("[VelmorinGameProfile] AddFellow: ID LYRA_2 is already owned!", Assert.Single(log.Errors));
    }
}
