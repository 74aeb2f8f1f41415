namespace Velmorin.Client.Features;

/// <summary>
/// Somebody on stage: a living figure, a still picture or a built thing. The node's own place is between its feet. This file
/// holds what is shown, <c>DSECharacter.Motion</c> how it moves and is lit.
/// </summary>
public sealed partial class DSECharacter : Node, IDisposable
{
    /// <summary>People are shown larger than the kit draws them.</summary>
    public const float FigureScale = 1.2f;

    // One inside the other, since each is moved by another effect.
    [Unnamed] readonly Node flipContainer = new();
    [Unnamed] readonly Node offsetScaleContainer = new();
    [Unnamed] readonly Node selectionContainer = new();

    readonly AddressableSkeletonDataAndTextureLoader skeleton = new();
    readonly AddressableImageLoader image = new();
    readonly AddressableGameObjectLoader sceneObject;
    readonly Node shadow = new Glow(1100, Colors.Shade(0.45f));
    readonly Node selectionLight = new();
    readonly Node interestPoints = new();
    readonly UIButton button = new() { PressedScale = 1 };

    public DSECharacter(GameObjectTemplates templates)
    {
        sceneObject = new(templates);
        var figureSpace = new Node { skeleton.AtBottom(0, 720, 1020), interestPoints };
        figureSpace.Scale = new(FigureScale);
        selectionLight.Add(new Glow(1000, Colors.Hex(0xFFE9A8, 0.8f)), new TurningRays(1000, opacity: 0.7f));
        selectionContainer.Add(
            selectionLight.AtCenter(0, 830),
            shadow.AtCenter(0, 600),
            figureSpace,
            new Node { image, sceneObject.AtBottom(0) }.AtCenter(0, DSECharacterDirector.FloorDepth),
            button.AtBottom(0, 460, 1160));
        offsetScaleContainer.Add(selectionContainer);
        flipContainer.Add(offsetScaleContainer);
        Add(flipContainer);
    }

    /// <summary>Address of what is shown.</summary>
    public string VisualName { get; private set; } = "";

    public CharacterVisualType VisualType { get; private set; }

    public string CurrentExpression { get; private set; } = "";

    /// <summary>Where the bubble stands for this character's lines.</summary>
    public DSETextBubblePreset BubblePreset { get; set; }

    /// <summary>The option of a visual choice that it stands for.</summary>
    public string? DataId { get; set; }

    public DSEVisualChoiceViewState ChoiceState { get; set; }

    /// <summary>Moves the lips.</summary>
    public bool IsSpeaking
    {
        set
        {
            if (Figure.State is { } state) state.IsSpeaking = value;
        }
    }

    Figure Figure => skeleton.Target;

    /// <summary>Loads only what isn't shown yet. An empty expression keeps the one there is.</summary>
    /// <param name="look">For somebody whom the player dresses.</param>
    public async Task ApplyVisual(string visualName, string expression, CharacterVisualType type, float animationMix, CustomizedLook? look)
    {
        var isNew = (visualName, type) != (VisualName, VisualType);
        (VisualName, VisualType) = (visualName, type);
        if (expression.Length > 0) CurrentExpression = expression;
        (skeleton.Active, image.Active) = (type == CharacterVisualType.Skeleton, type == CharacterVisualType.Image);
        if (type != CharacterVisualType.SceneObject) sceneObject.Release();

        switch (type)
        {
            case CharacterVisualType.Skeleton:
                if (isNew && !await skeleton.Load(visualName, look is null ? "" : CustomizedLook.ColorMapOf(visualName))) return;
                // Without a figure an earlier call still loads it, and will find the latest expression.
                if (Figure.Data is null) return;
                if (isNew) look?.Dress(Figure);
                look?.Dye(Figure);
                if (isNew || expression.Length > 0) ShowExpression(animationMix);
                break;
            case CharacterVisualType.Image:
                await image.Load(visualName);
                break;
            case CharacterVisualType.SceneObject when isNew:
                sceneObject.Load(visualName);
                break;
        }
    }

    void ShowExpression(float mix)
    {
        if (Figure.HasAnimation(CurrentExpression)) Figure.Play(CurrentExpression, loop: true, mix);
        else if (CurrentExpression.Length > 0) LogUtil.LogError(this, $"{VisualName} has no expression \"{CurrentExpression}\"");
    }

    public void ApplyOffsetScaleSettings(PositionPreset preset) =>
        (offsetScaleContainer.Scale, offsetScaleContainer.Position) = (new(preset.ScaleX, preset.ScaleY), new(preset.OffsetX, preset.OffsetY));

    public void ApplyImageSettings(CharacterImageSettings settings)
    {
        if (settings.PreserveAspect is { } preserves) image.Target.PreserveAspect = preserves;
        if (settings.Pivot is { } pivot) image.Pivot = pivot;
        if (settings.PosOffset is { } offset) image.Position = offset;
        if (settings.Size is { } size) image.Sized(size.X, size.Y);
    }

    public void ToggleShadow(bool on) => shadow.Active = on;

    /// <summary>Of two points with one name the first stays.</summary>
    public void TryAddInterestPoint(InterestPoint point)
    {
        if (GetInterestPoint(point.Name) is null) interestPoints.Add(new Node(point.Name) { Position = new(point.X, point.Y) });
    }

    public Node? GetInterestPoint(string name) => interestPoints.Children.FirstOrDefault(point => point.Name == name);

    /// <summary>Only somebody who can be picked takes the pointer.</summary>
    public void SetOnClick(Action action)
    {
        button.SetOnClickAction(action);
        button.Active = true;
    }

    public void SetOnHover(Action? enter, Action? exit)
    {
        button.SetAction(enter, UIButton.ActionType.CursorEnter);
        button.SetAction(exit, UIButton.ActionType.CursorExit);
    }

    public void ResetButtonFunctions()
    {
        SetOnHover(null, null);
        button.RemoveAllListeners();
        button.Active = false;
    }

    /// <summary>Nobody, in the middle of the stage.</summary>
    public void Reset()
    {
        (BubblePreset, CurrentExpression, VisualName, VisualType, DataId) = (DSETextBubblePreset.None, "", "", CharacterVisualType.Skeleton, null);
        ResetMotion();
        ResetButtonFunctions();
        ToggleShadow(false);
        ApplyOffsetScaleSettings(new());
        ApplyImageSettings(new() { PreserveAspect = false, Pivot = new(0.5f, 0), PosOffset = new(0, -150), Size = new(960) });
        skeleton.Release();
        image.Release();
        sceneObject.Release();
        foreach (var point in interestPoints.Children.ToArray()) point.DestroyNow();
    }

    public void Dispose() => Reset();
}
