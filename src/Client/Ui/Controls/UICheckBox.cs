namespace Velmorin.Client.Ui;

/// <summary>Something that is on or off, with its description. It changes by a click or by <see cref="Init"/>.</summary>
public sealed class UICheckBox : UIButton
{
    static readonly ShapeStyle box = new(14, SKColors.White) { Outline = new(Colors.Hex(0xC9B592), 4) };
    static readonly ShapeStyle ticked = new(14, Shapes.Second.Fill) { Edge = new(Colors.DeepSea, 4) };
    static readonly ShapeStyle offTrack = new(Form.Pill, Colors.Hex(0xCBBBA0)) { TopLine = new(Colors.Ink.WithAlpha(40), 3) };
    static readonly ShapeStyle onTrack = new(Form.Pill, new Fill(Colors.Hex(0x22A9A6), Colors.Hex(0x5FE0CF), 90));
    static readonly ShapeStyle knob = new(Form.Pill, Colors.White) { Shadow = new(Colors.Shade(0.35f), 8, 3) };

    readonly UIStateChanger look = new();
    readonly LockDisc lockSign = new(48) { Active = false };
    readonly Label checkBoxDescription = new(Texts.Body) { Grow = 1 };

    /// <param name="asSwitch">A sliding switch in place of the box, for settings.</param>
    public UICheckBox(bool asSwitch = false)
    {
        (PressedScale, ClickSound) = (1, Sounds.Toggle);
        MinHeight = 64;
        checkBoxDescription.Active = false;
        Add(new Row(16) { asSwitch ? Switch() : Box(), checkBoxDescription }.Fill());
    }

    /// <summary>With light words, for a dark box.</summary>
    public UICheckBox OnDark()
    {
        checkBoxDescription.Color = Colors.Cream;
        return this;
    }

    /// <summary>In a capsule of its own.</summary>
    public UICheckBox OnPicture()
    {
        MinHeight = 76;
        ((Row)checkBoxDescription.Parent!).Padded(new(22, 0, 30, 0)).On(Shapes.Capsule);
        return OnDark();
    }

    public bool State { get; private set; }

    /// <param name="canClick">Without it a lock stands in place of the box.</param>
    /// <param name="onClick">Hears the new state.</param>
    /// <param name="onLocked">Hears of a click that changes nothing, with the state as it is.</param>
    public void Init(bool initialState, bool canClick = true, string description = "", Action<bool>? onClick = null, Action<bool>? onLocked = null)
    {
        Show(initialState, description, Click, isLocked: !canClick);

        void Click()
        {
            if (!canClick)
            {
                onLocked?.Invoke(State);
                return;
            }
            State = !State;
            onClick?.Invoke(State);
            look.Go(UIStateChanger.StateFor(State));
        }
    }

    /// <summary>For a choice that the device remembers.</summary>
    public void InitStored(PlayerPrefsWrapper prefs, string key, string description, Action? changed = null) =>
        Init(prefs.IsOn(key), description: description, onClick: isOn =>
        {
            prefs.SetInt(key, isOn ? 1 : 0);
            changed?.Invoke();
        });

    /// <summary>For a box whose owner decides: a click changes nothing by itself.</summary>
    public void Show(bool state, string description, Action onClick, bool isLocked = false)
    {
        (State, lockSign.Active) = (state, isLocked);
        look.Go(UIStateChanger.StateFor(State), instant: true);
        checkBoxDescription.Text = description;
        checkBoxDescription.Active = description.Length > 0;
        SetOnClickAction(onClick);
    }

    Node Box() => new Stack
    {
        new Shape(box),
        new Shape(ticked) { new Picture("check-bold").AtCenter(0, 0, 34, 34) }.When(UIStateChanger.OnState, alpha: 1, of: look),
        lockSign,
    }.Sized(48, 48);

    Node Switch() => new Node
    {
        new Shape(offTrack).Fill(),
        new Shape(onTrack).Fill().When(UIStateChanger.OnState, alpha: 1, of: look),
        new Shape(knob).At(4, 4, 42, 42).When(UIStateChanger.OnState, place: n => n.At(46, 4), of: look),
    }.Sized(92, 50);
}
