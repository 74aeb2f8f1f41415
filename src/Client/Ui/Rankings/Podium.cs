namespace Velmorin.Client.Ui;

/// <summary>The first three of a ranking in their laurels, 960 x 730. A step that nobody has reached stays empty.</summary>
public sealed class Podium : Node
{
    /// <summary>Seconds between two steps whose people come one after the other.</summary>
    public const double Interval = 0.12;

    readonly Step[] steps = [new Step(1, 1.12f).At(358, 362), new Step(2, 0.92f).At(54, 438), new Step(3, 0.92f).At(662, 482)];

    public Podium()
    {
        (Width, Height) = (960, 730);
        Add(new Picture("podium").At(0, 330, 960, 400));
        Add(steps.Reverse().Select(step => new Node { step }.Fill()));
        Show([]);
    }

    /// <param name="ranking">From its first place on.</param>
    public void Show(IEnumerable<Ranked> ranking)
    {
        var best = ranking.Take(steps.Length).ToList();
        for (var i = 0; i < steps.Length; i++) steps[i].Init(best.ElementAtOrDefault(i));
    }

    /// <summary>The third, the second and the first step up.</summary>
    public void Rise()
    {
        foreach (var (order, step) in steps.Reverse().Index()) step.Parent!.Arrive(new(0, -70), order * Interval);
    }

    /// <summary>The box with the name; face and laurel stand above it.</summary>
    sealed class Step : Node
    {
        readonly Avatar avatar;
        readonly Node box;
        readonly Label name = new(Texts.Title(30, Colors.Cream).InMiddle()) { Fit = TextFit.Shrink, Tags = false };
        readonly Picture icon = new() { Width = 30, Height = 30 };
        readonly Label amount = new(Texts.Strong(24, Colors.LightGold));
        readonly CountPill server = new();

        public Step(int place, float scale)
        {
            (Width, Height) = (244, 92);
            var top = 8 - 310 * scale;
            avatar = new Avatar(184 * scale).AtTop(top + 46 * scale);
            box = new Column { name, new Row(8) { icon, amount }.Centered() }.Padded(new(10, 0)).Spreading(Spread.Center).On(Shapes.DarkBox).Fill();
            Add(avatar, new Picture($"laurel-{place}").AtTop(top, 280 * scale, 310 * scale), box, server.AtBottom(-26));
        }

        public void Init(Ranked? player)
        {
            avatar.Active = box.Active = player is not null;
            (Alpha, server.Text) = (player is null ? 0.45f : 1, player?.Server ?? "");
            if (player is null) return;
            (avatar.Address, name.Text, amount.Text) = (player.Picture, player.Name, player.Value);
            icon.ShowPicture(player.Icon);
        }
    }
}
