namespace Velmorin.Client.Features;

/// <summary>How far the player has come with the fragments of the event's person and of its look. Places itself at the left edge.</summary>
public sealed class FragmentBars : Column
{
    const ulong Whole = ResourcesProvider.FragmentsNeeded;

    readonly GameUi ui;
    readonly Card characterFragmentProgress = new("user-fill", Colors.Teal);
    readonly Card skinFragmentProgress = new("t-shirt-fill", Tone.Violet.Showcase.From);

    public FragmentBars(GameUi ui) : base(28)
    {
        this.ui = ui;
        this.At(40, 215, 272);
        Add(characterFragmentProgress, skinFragmentProgress);
    }

    /// <summary>An event without one of the two shows no bar for it.</summary>
    public void Init(IEnumerable<RewardBase> prizes)
    {
        var ids = prizes.Where(prize => prize.Kind is RewardType.Resource).Select(prize => prize.RewardId).ToList();
        characterFragmentProgress.Init(ui, ids.Find(id => ResourcesProvider.WholeOf(id) is { } whole && ui.PersonOf(whole) is not null));
        skinFragmentProgress.Init(ui, ids.Find(id => ResourcesProvider.WholeOf(id)?.Kind is RewardType.Resource));
    }

    /// <summary>What has grown slides to its new length.</summary>
    public void Refresh()
    {
        characterFragmentProgress.Refresh(ui.Player);
        skinFragmentProgress.Refresh(ui.Player);
    }

    sealed class Card : UIButton
    {
        readonly ResourceProgressBar progress = new();
        string resourceId = "";
        ulong shown;

        public Card(string sign, SKColor color)
        {
            (Height, PressedScale) = (332, 0.97f);
            var disc = new Shape(new ShapeStyle(Form.Pill, color) { Outline = new(Colors.White, 3) }) { new Picture(sign).AtCenter(0, 0, 32, 32) };
            Add(new Shape(Shapes.DarkBox).Fill(), new Node { new Glow(260, Colors.LightGold.WithAlpha(110)) }.AtTop(140));
            Add(progress.Fill(new Padding(22, 34, 22, 26)), disc.At(14, 14, 56, 56));
        }

        public void Init(GameUi ui, string? id)
        {
            (Active, resourceId) = (id is not null, id ?? "");
            if (id is null) return;
            progress.LoadIcon(ui.IconOf(id));
            progress.Set(shown = ui.Player.Count(id), Whole, instant: true);
            SetOnClickAction(() => RewardVisual.ShowDetails(ui, new(RewardType.Resource, id, 1)));
        }

        public void Refresh(Player player)
        {
            if (!Active || shown == (shown = player.Count(resourceId))) return;
            progress.Set(shown, Whole, instant: false);
        }
    }
}
