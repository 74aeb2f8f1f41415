namespace Velmorin.Client.Features;

/// <summary>One half of the duel: the speaker at the lectern, their plate above, and the whole crew below. The rival's half is mirrored.</summary>
sealed class DuelSide : Node
{
    /// <summary>From the lectern to beyond the edge of the screen.</summary>
    const float Wings = 820;

    readonly GameUi ui;
    readonly bool isRival;
    readonly Label nameText = new Label(Texts.WindowTitle).Shrinking();
    readonly Label levelText = new(Texts.Strong(26, Colors.LightGold));
    readonly Label powerText = new(Texts.Strong(38, Colors.White));
    readonly UISlider powerBar;
    readonly Label lossText = new(Texts.FloatingLoss with { Size = 64, LineHeight = 72 }) { Alpha = 0 };
    readonly Row strip = new(14);
    [Unnamed] readonly Node stand = new();
    List<PvPPlayerFellowDTO> army = [];
    List<AddressableSkeletonDataLoader> figures = [];
    PvPFightFellowSmallView[] faces = [];
    int current;

    public DuelSide(GameUi ui, bool isRival)
    {
        (this.ui, this.isRival) = (ui, isRival);
        var look = isRival ? Shapes.Main.Fill : Colors.Progress;
        powerBar = new UISlider(look, 38, Colors.Shade(0.9f)) { Scale = new(isRival ? -1 : 1, 1) };
        Node[] line = [nameText, levelText, new Node().Growing(), ArenaLook.PowerSign(40), powerText];
        var plate = new Column(10) { new Row(14) { isRival ? line.Reverse() : line }, new Node { powerBar.Fill() }.Sized(624, 38) };
        Add(Placed(stand, 130, 150, 700, 1050));
        Add(Placed(new Picture(isRival ? "arena-lectern-coral" : "arena-lectern-teal"), 150, 690, 660, 457));
        Add(Placed(ArenaLook.Floor(240), 0, 840, 960, 240));
        Add(Placed(new Node { lossText.Fill() }, 0, 400, 340, 80));
        Add(Placed(plate.Padded(new(28, 0)).Spreading(Spread.Center).On(Shapes.DarkBox), 40, 30, 680, 140));
        Add(Placed(new Stack { strip.Spreading(isRival ? Spread.Start : Spread.End) }.Padded(new(24, 0)).On(Shapes.DarkBox), 40, 918, 720, 134));
    }

    /// <summary>Towards this side's own edge.</summary>
    float Outwards => isRival ? 1 : -1;

    AddressableSkeletonDataLoader Speaker => figures[current];

    /// <summary>All figures are loaded at once, so that nobody keeps the others waiting.</summary>
    public void Init(List<PvPPlayerFellowDTO> fighters, Lifetime showing)
    {
        (army, current, figures, faces) = (fighters, -1, [], new PvPFightFellowSmallView[fighters.Count]);
        (nameText.Text, levelText.Text, powerText.Text, lossText.Alpha) = ("", "", "", 0);
        powerBar.Init(0, 1, "");
        stand.Show(army, () => new AddressableSkeletonDataLoader().Fill(), (figure, fellow) =>
        {
            figures.Add(figure);
            (figure.Active, figure.Target.Mirrored) = (false, isRival);
            showing.OnEnd(figure.Release);
            showing.Start(async () =>
            {
                if (await figure.Load(LookOf(fellow)?.AnimationBig ?? "")) figure.Target.Play("idle", loop: true);
            });
        });
        // The first speakers of both crews stand near the middle.
        var places = Enumerable.Range(0, army.Count);
        strip.Show(isRival ? places : places.Reverse(), () => new PvPFightFellowSmallView(isRival ? Shapes.Main.Fill : Colors.Progress),
            (face, place) => (faces[place] = face).Init(LookOf(army[place])?.PreviewSmall ?? ""));
    }

    /// <summary>The fellow at that place takes the word; one who is new comes in from the wings.</summary>
    public Tween StepUp(int place, ulong power, double seconds)
    {
        if (place != current)
        {
            current = place;
            (Speaker.Active, Speaker.Position) = (true, new(Outwards * Wings, 0));
            nameText.Text = LookOf(army[place]) is null ? "" : FellowModule.GetFellowLocalization(army[place].Id, FellowLocalization.Name);
            levelText.Text = ui.LevelText(army[place].Level);
            faces[place].IsSelected = true;
            ShowPower(power);
        }
        return new TweenSequence().Chain(Speaker.MoveXTo(0, seconds, Ease.OutCubic)).CallAt(seconds / 2, () => Speaker.Target.ActOut("talk"));
    }

    /// <summary>The other's word has hit: the power runs down, and whoever has none left goes.</summary>
    public Tween TakeWord(ulong before, ulong after, double seconds)
    {
        var (speaker, face, falls) = (Speaker, faces[current], after == 0);
        var answer = new TweenSequence()
            .Call(() =>
            {
                speaker.Target.ActOut(falls ? "surprised" : "next");
                (lossText.Text, lossText.Alpha) = ("-" + (before - after).Short(), 1);
            })
            .Insert(0, Tween.Between(0, 1, share => ShowPower(share >= 1 ? after : before - (ulong)((before - after) * (double)share)), seconds * 0.5, Ease.OutCubic))
            .Insert(0, Tween.Between(0, 90, up => lossText.Position = new(0, up), seconds, Ease.OutQuad))
            .Insert(seconds * 0.7, lossText.FadeTo(0, seconds * 0.3))
            .Insert(0, speaker.MoveXTo(Outwards * (falls ? 70 : 18), seconds * 0.15, Ease.OutQuad));
        if (!falls) return answer.Insert(seconds * 0.2, speaker.MoveXTo(0, seconds * 0.3, Ease.OutBack));
        return answer.CallAt(seconds * 0.5, face.Retire)
            .Insert(seconds * 0.7, speaker.MoveXTo(Outwards * Wings, seconds * 0.3, Ease.InCubic))
            .CallAt(seconds, () => speaker.Active = false);
    }

    void ShowPower(ulong power)
    {
        powerText.Text = power.Short();
        powerBar.Init(power, army[current].Power, "");
    }

    /// <summary>Null for a fellow that only a newer game knows.</summary>
    CharacterAssetsData? LookOf(PvPPlayerFellowDTO fellow) => isRival
        ? ui.Player.Rules.FellowModule.GetConfigData(ui.Player.Profile, fellow.Id)?.Assets
        : new FellowCharacter(ui.Player, fellow.Id).WornAssets;

    Node Placed(Node part, float fromEdge, float top, float width, float height) =>
        isRival ? part.AtTopRight(fromEdge, top, width, height) : part.At(fromEdge, top, width, height);
}
