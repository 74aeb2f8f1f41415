namespace Velmorin.Client.Features;

/// <summary>Whoever stands beside the button, and acts at each press.</summary>
public sealed class ButtonHost : Stack
{
    /// <summary>This event's figure has several ways to wait and to drill, and picks among them.</summary>
    const string PowerEvent = "1button_power_2";

    /// <summary>Seconds after which the fist comes down.</summary>
    public const double HitsAfter = 0.3;

    /// <summary>Seconds that a press takes while nobody stands there.</summary>
    const double WithoutFigure = 1;

    static readonly string[] powerIdleAnimations = ["Idle_1Cycle", "Idle_1Cycle2", "Idle_2Cycles", "Idle_2Cycles2", "Idle_Drill_Idle"];
    static readonly string[] powerDrillAnimations = ["Drill", "Drill2", "Drill3"];

    readonly AddressableSkeletonDataLoader spine = new();
    FigureRun? current;
    bool isPower;

    public ButtonHost() => Add(spine.Fill());

    public void Show(Events1ButtonConfigData row, Lifetime showing)
    {
        isPower = row.activity_name == PowerEvent;
        showing.OnEnd(spine.Release);
        showing.Start(async token =>
        {
            // Mirrored, their gesture goes towards the button.
            if (await spine.LoadWithView(row.spine_name, "flip", token)) Idle();
        });
    }

    /// <summary>Gives the seconds that it takes.</summary>
    public double Act() => Play(isPower ? powerDrillAnimations : ["press"], loop: false)?.Duration ?? WithoutFigure;

    void Idle() => Play(isPower ? powerIdleAnimations : ["idle"], loop: !isPower);

    FigureRun? Play(string[] choice, bool loop)
    {
        var name = choice[Random.Shared.Next(choice.Length)];
        if (!spine.Target.HasAnimation(name)) return null;
        var run = current = spine.Target.Play(name, loop);
        run.Completed += () =>
        {
            if (!loop && run == current) Idle();
        };
        return run;
    }
}
