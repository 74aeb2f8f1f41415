namespace Velmorin.LocalServer;

/// <summary>
/// A feature's share in the sample players, in a file of its own in "Parts"; it is found by itself. The newcomer has none.
/// Keep it to a few hundred commands: every run of the tests plays it.
/// </summary>
abstract class SamplePart(SampleLife life)
{
    /// <summary>Lower goes first; equals go by their names.</summary>
    public virtual int Order => 0;

    protected SampleLife Life { get; } = life;

    protected VelmorinGameProfile Profile => Life.Player.Profile;

    protected RulesHost Rules => Life.Player.Rules;

    /// <summary>
    /// The player's past. Features unlock each other, so all parts are asked in turn, several times: do what can be done
    /// by now and is not done yet.
    /// </summary>
    public virtual void Grow()
    {
    }

    /// <summary>Once, at the present time: what is to be fresh, running or waiting when the game opens.</summary>
    public virtual void Today()
    {
    }

    /// <summary>How far each of the two players is to come.</summary>
    protected T Goal<T>(T firstHour, T veteran) => Life.IsVeteran ? veteran : firstHour;

    protected T Config<T>() where T : IConfigDataProvider => Life.Player.Config<T>();
}
