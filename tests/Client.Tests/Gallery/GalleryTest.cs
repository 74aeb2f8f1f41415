using System.Runtime.CompilerServices;

namespace Velmorin.Client.Tests;

/// <summary>
/// Pictures of everything that players see. Each feature has a class here with one test for each picture:
/// <code>[Fact] public void Info_window() => Show(() => Windows.Show(new InfoWindow.ShowData("#saved")));</code>
/// To look at them: <c>VELMORIN_PICTURES=1 dotnet test --project tests/Client.Tests</c>, then open artifacts/gallery/.
/// </summary>
public abstract class GalleryTest(Action<IServiceCollection>? services = null) : UiTest(services)
{
    static readonly ShapeStyle paper = new(Form.Rectangle, new Fill(new SKColor(0xFFE9F7F4), new SKColor(0xFFFFF0DA)));

    static bool IsAsked => Environment.GetEnvironmentVariable("VELMORIN_PICTURES") is { Length: > 0 };

    /// <summary>What lies behind windows; empty for plain paper.</summary>
    protected string Backdrop { get; set; } = "";

    /// <summary>Parts of the lines of <see cref="WindowChecks"/> that are no fault in this picture.</summary>
    protected List<string> Meant { get; } = [];

    /// <summary>Draws controls side by side.</summary>
    protected void Show(Node content, [CallerMemberName] string name = "")
    {
        LayBackdrop();
        Game.Root.Add(content);
        Keep(name);
    }

    /// <summary>Draws a window as it is when it has come.</summary>
    protected void Show(Func<Task> open, [CallerMemberName] string name = "")
    {
        Backdrop = Backdrop.Length > 0 ? Backdrop : "city-square";
        LayBackdrop();
        if (IsAsked) ControlServices.Of(Game).Blur = new DualKawaseBlur(Game);
        Host.Run(open);
        Keep(name);
    }

    /// <summary>Draws the scene as it is now, and makes the checks that all windows share.</summary>
    protected void Keep(string name, double after = 0.6)
    {
        Host.StepSeconds(after);
        using var picture = Host.Picture();
        Pictures.Keep(picture, $"gallery/{GetType().Name}/{name.ToLowerInvariant().Replace('_', '-')}");
        var faults = WindowChecks.FaultsInAllLanguages(Game.Root, Localization).FindAll(fault => !Meant.Exists(fault.Contains));
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    void LayBackdrop()
    {
        Node backdrop = Backdrop.Length > 0 ? new Picture(Backdrop) { PreserveAspect = false } : new Shape(paper);
        backdrop.Fill().SetParent(Game.Root, 0);
    }

    /// <summary>Columns of controls, each with its name below.</summary>
    protected static Node Samples(params (string Name, Node Control)[] samples)
    {
        var row = new Row(34, Align.End);
        foreach (var (name, control) in samples)
        {
            control.AlignSelf = Align.Start;
            row.Add(new Column(18, Align.Start) { control, new Label(Texts.Small, name) });
        }
        return row;
    }
}
