namespace Velmorin.Playthrough;

/// <summary>What the tests of the voyages and the walks do again and again.</summary>
public abstract class VoyageTest : PlayedGame
{
    protected const string Go = "StageWindow/goButton";

    protected StageServerData Stage => Profile.Stage;

    protected void SetCount(string resourceId, ulong count) => Change(profile => profile.Resources.Resources[resourceId] = count);

    protected void PutShipAt(ulong movesMade) => Change(profile => (profile.Stage.inner_id, profile.Stage.step) = (movesMade / 4 + 1, movesMade % 4));

    protected void LetWait(params string[] eventIds) =>
        Change(profile => profile.Stage.unhandledRandomEvents.AddRange(eventIds.Select(id => new StageRandomEventServerData { id = id, dateTime = "2026-06-01 11:40:00" })));

    /// <summary>So many percent of the boss's.</summary>
    protected void SetPower(ulong percent) =>
        Change(profile => profile.Statistic.FellowPower = StageBalanceCalculator.GetNegotiatePowerForStep(profile, Player.Constants) * percent / 100);

    /// <summary>The control of that name in the first row or card that has one.</summary>
    protected void TapFirst(string name) => Tap(All<UIButton>().First(button => button.Name == name));

    /// <summary>Skips the scenes that play now, and tells how many they were.</summary>
    protected int SkipScenes()
    {
        var scenes = 0;
        for (; TopWindow is DialogueWindow; scenes++)
        {
            Tap("DialogueWindow/SkipButton");
            Settle();
        }
        return scenes;
    }
}
