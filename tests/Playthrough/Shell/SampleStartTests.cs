using System.Text.RegularExpressions;

namespace Velmorin.Playthrough;

public sealed class SampleStartTests : PlayedGame
{
    [Theory]
    [InlineData(Sample.Newcomer, 1)]
    [InlineData(Sample.FirstHour, 6)]
    [InlineData(Sample.Veteran, 16)]
    public void A_sample_player_comes_into_the_game_and_back(Sample sample, int rank)
    {
        Start(sample);
        Restart(away: TimeSpan.FromHours(1));

        Assert.Equal((SamplePlayers.PlayerId, rank), (Profile._id, Profile.Profile.PlayerRank));
    }

    [Theory]
    [InlineData(true, 1, 9)]
    [InlineData(true, 14, 9)]
    [InlineData(false, 14, 14)]
    public void Only_a_tester_jumps_to_a_stage(bool isQA, ulong from, ulong to)
    {
        Services = services => services.OnLoading<Player>(LoadingStep.Preload, player => new StageInGameTestUtils(player).GoToStage(9));
        Start(Sample.FirstHour, (profile, _) => (profile.Profile.IsQA, profile.Stage.stage_num) = (isQA, from));
        Wait(5);

        Assert.Equal((to, false), (Profile.Stage.stage_num, Overlay.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_save_is_told_once(bool isFromCopy)
    {
        Services = new DamagedSaveNotice(() => ("folder/server.db.damaged-20260601-120000", isFromCopy ? Time.GetUtcNow().UtcDateTime : null)).Register;

        Launch();

        var text = Text("InfoWindow");
        Assert.Contains("server.db.damaged-2026", text);
        // Each language writes the copy's date in its own way.
        Assert.Equal(isFromCopy ? 2 : 1, Regex.Count(text, "2026"));
        Keep();
        Reload();
        Assert.False(IsShown<InfoWindow>());
    }
}
