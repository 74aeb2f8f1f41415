/*
 * Gives the veteran helpers for the mini games and plays one run of tile merge with the moves
 * UsualMoves chooses, until the multiplicator is unlocked.
 */
namespace Velmorin.LocalServer;

/// <summary>The veteran has boosters and shells to try, and has once scored enough with the tide for its first multiplicator.</summary>
sealed class MiniGamesSample(SampleLife life) : SamplePart(life)
{
    /// <summary>
    /// Both the stamina given and the bound of the loop, so a run that gets nowhere still ends.
    /// </summary>
    const int MostMoves = 400;

    static readonly string[] helpers =
    [
        ResourcesUtils.GameEventResourceTileMergeRearrange, ResourcesUtils.GameEventResourceTileMergeClear,
        ResourcesUtils.BlockSlideLittleShell, ResourcesUtils.BlockSlideLargeShell, ResourcesUtils.BlockSlideDeluxeShell,
    ];

    public override void Today()
    {
        if (!Life.IsVeteran) return;
        foreach (var helper in helpers) Life.Have(helper, 3);
        var (constants, game) = (Config<Constants>(), Profile.GameEventsData.TileMerge);
        var stamina = Config<GameEventConfigProvider>().Find(GameEventConfigData.GameType.tilemerge)!.stamina_id;
        Life.Have(stamina, MostMoves);
        Life.Do(new TileMergeStartCommand());
        for (var move = 0; move < MostMoves && !game.IsGameOver && !TileMerge.IsUnlocked(Profile, TileMerge.x4Mult, constants); move++)
        {
            // Sent with Do, so a refused move fails the whole sample instead of being skipped.
            Life.Do(UsualMoves.InTileMerge(Profile, constants));
        }
        // Sets the stamina to exactly 20, however many moves were played.
        Life.Leave(stamina, 20);
    }
}
