namespace Velmorin.Client.Ui;

/// <summary>
/// Whose turn it is. Whoever speaks to the player without a window tells and asks only this, and knows none of the others. First comes
/// what is celebrated, then the way to a quest, then a guide, and last what nobody has asked for. What a window lies over steps aside in
/// any case: see <see cref="Sight"/>.
/// </summary>
public sealed class Attention(Game game, Lazy<WindowManager> windows, ITutorialModule tutorial)
{
    /// <summary>Whoever reads one scene after the other plays no more.</summary>
    const double SecondsOfPlay = 45;

    double celebrationEnd;
    double wayEnd;
    double storyEnd = double.NegativeInfinity;
    bool hasHadScene;

    /// <summary>Something is celebrated on the screen itself: a house lands, rewards fly, a tab opens. Until it is over, pointers and guides are away.</summary>
    public bool IsOnCelebration => game.Clocks.Game < celebrationEnd;

    /// <summary>It is greeted only once, so it waits until nothing else is celebrated or about to come.</summary>
    public bool LetsTabOpen => !IsOnCelebration && windows.Value.HasArrived;

    /// <summary>
    /// A scene covers everything, and so do rewards that come by themselves: so long they wait, until what was won before has been seen.
    /// Not for what is won after that, or a ship that sails by itself would hold them up until it stops.
    /// </summary>
    public double SecondsBeforeScene => Math.Max(0, celebrationEnd - game.Clocks.Game);

    /// <summary>A part of the story that can come at any time leaves some play after the last.</summary>
    public bool LetsStoryGoOn => game.Clocks.Game - storyEnd >= SecondsOfPlay;

    /// <summary>The control that a quest points at; before the pointer is there, whoever leads the player.</summary>
    public Node? Way { private get; set; }

    /// <summary>One pointer is enough.</summary>
    public bool LetsGuidePoint => Way is null;

    /// <summary>Nobody is asked for one thing while they are led to another.</summary>
    public bool LetsGuideSpeakOf(Node? thing) => Way is null || Way == thing;

    /// <summary>Also no hint of the game's own accord, for as long as any tutorial runs.</summary>
    public bool LetsPopUpCome => !tutorial.IsAnyTutorialRunning;

    /// <summary>
    /// A scene is tapped on, and the next tap would hit what an offer sells: after one, none opens before the next visit. Nor does one
    /// open over a way that the player has just asked for; the pointer at its end may stay for days.
    /// </summary>
    public bool LetsOfferCome => LetsPopUpCome && !hasHadScene && game.Clocks.Game >= wayEnd;

    public bool IsOnGreatMoment => windows.Value.LastOpenedWindow is { IsGreatMoment: true };

    /// <summary>
    /// Also no gains of something else, over somebody's head, a ribbon or a scene; nor over a window that is coming or going. What is
    /// celebrated holds up a scene that comes, and is the time for its gains.
    /// </summary>
    public bool LetsGainsCome => (IsOnCelebration || windows.Value.HasArrived) && !IsOnGreatMoment && windows.Value.LastOpenedWindow is not { IsLeaving: true };

    /// <summary>
    /// What comes by itself waits until the screen is at rest: by then a scene that is due there has begun. It also waits for a lesson
    /// that is being given, but for none that waits itself: that can be as long as the player likes.
    /// </summary>
    public bool LetsRewardsCome => windows.Value.HasArrived && windows.Value.LastOpenedWindow is { IsAtRest: true, IsGreatMoment: false } && !tutorial.IsAnyLessonGiven;

    /// <summary>So many wait to be shown, or are: pop-ups come after them.</summary>
    public int RewardsInTurn { get; set; }

    /// <summary>The player comes to a screen that offers open over.</summary>
    public void BeginVisit() => hasHadScene = false;

    /// <summary>Of any kind; <see cref="EndStory"/> is for those that tell the story.</summary>
    public void EndScene() => hasHadScene = true;

    public void EndStory() => storyEnd = game.Clocks.Game;

    /// <summary>The player is being led, and looks for the pointer for so long.</summary>
    public void Lead(double seconds) => wayEnd = game.Clocks.Game + seconds;

    /// <summary>Several may be celebrated side by side.</summary>
    public void Celebrate(double seconds) => celebrationEnd = Math.Max(celebrationEnd, game.Clocks.Game + seconds);
}
