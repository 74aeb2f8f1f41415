namespace Velmorin.Client.Features;

/// <summary>
/// Owns the stage: who stands on it, the bubble, the choices and the camera. This file holds entrances and exits; the other
/// effects have a file each. The node itself shows the words; the characters stand in its <see cref="Viewport"/>.
/// </summary>
public sealed partial class DSECharacterDirector : DSEBaseEffect
{
    /// <summary>Figures are cut below the knees, so the floor lies this far below the screen.</summary>
    public const float FloorDepth = 130;

    readonly Node[] layers = [Layer(), Layer(), Layer()];

    /// <summary>The choice that waits for the player, of either kind.</summary>
    Signal? pendingChoice;

    public DSECharacterDirector() =>
        Viewport = new Node { LayerOf(CharacterLayer.Background), LayerOf(CharacterLayer.Default), LayerOf(CharacterLayer.Foreground) }.Fill();

    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes =>
    [
        DialogueSceneEffectType.CharacterUpdate, DialogueSceneEffectType.CharacterExit, DialogueSceneEffectType.TextBubble,
        DialogueSceneEffectType.PointCamera, DialogueSceneEffectType.Choice, DialogueSceneEffectType.VisualChoice,
    ];

    /// <summary>What the camera moves. The window gives it its place, below everything else.</summary>
    public Node Viewport { get; }

    /// <summary>Everybody on stage, by key.</summary>
    public Dictionary<string, DSECharacter> CurrentCharacters { get; } = [];

    DSECharacterDirectorSettings Settings => Dependencies.Settings;

    ObjectPool<DSECharacter> Pool => field ??= Dependencies.Pools.GetPool<DSECharacter>();

    protected override Node Layout() => new Node { bubble, ChoicesLayout(), VisualChoiceLayout() }.Fill();

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) => data switch
    {
        DSECharacterDirectorData character => PlayCharacter(character, skip),
        DSETextBubbleData line => PlayBubble(line, skip),
        DSEPointCameraData camera => PlayPointCamera(camera, skip),
        DSEChoiceData choice => PlayChoice(choice, skip),
        DSEVisualChoicesData pick => VisualChoiceTask(pick, skip),
        _ => Task.CompletedTask,
    };

    public override void ForceFinish()
    {
        foreach (var character in CurrentCharacters.Values.ToArray()) character.ForceFinishTween();
        bubble.ForceFinishTyping();
        CancelChoice();
        viewportSequence?.Complete();
    }

    public override void ResetEffect()
    {
        CancelChoice();
        // Also those who are on their way out, and have no key any more.
        foreach (var character in layers.SelectMany(layer => layer.Children).Cast<DSECharacter>().ToArray()) Pool.Release(character);
        CurrentCharacters.Clear();
        ResetBubble();
        ResetViewport();
    }

    public Task PlayCharacter(DSECharacterDirectorData data, SkipEffectData skip)
    {
        if (string.IsNullOrEmpty(data.Name)) throw new ArgumentNullException(nameof(data.Name));
        return data.Type == DialogueSceneEffectType.CharacterExit ? ExitCharacter(data, skip) : UpdateCharacter(data, skip);
    }

    /// <summary>Brings somebody on stage, or changes who is there. Ends when the visual has loaded and the transition is over.</summary>
    public async Task UpdateCharacter(DSECharacterDirectorData data, SkipEffectData skip)
    {
        var (key, token) = (Controller.ReplaceVariables(data.Name), SceneEndCt);
        if (key.Length == 0) return;
        var character = CurrentCharacters.GetValueOrDefault(key) ?? Enter(key, data.Layer ?? CharacterLayer.Default);
        var visualName = Controller.ReplaceVariables(data.VisualName) is { Length: > 0 } named ? named : character.VisualName;
        var visualType = data.VisualType ?? Settings.DefaultVisualType;
        var expression = Controller.ReplaceVariables(data.Expression);
        if (expression.Length == 0 && visualName != character.VisualName) expression = Settings.DefaultExpression;

        character.ToggleShadow(data.ShowShadow == true);
        character.SetCanBeDeselected(data.SelectionRestrictionSettings);
        data.InterestPoints?.ForEach(character.TryAddInterestPoint);
        if (data.BubblePreset != DSETextBubblePreset.None) character.BubblePreset = data.BubblePreset;
        character.ApplyOffsetScaleSettings(Dependencies.Player.Table<DialoguePositionPresetDataProvider>().GetPreset(visualName).With(data.OffsetScaleSettings));
        if (visualType == CharacterVisualType.Image && data.ImageSettings is { } image) character.ApplyImageSettings(image);

        await character.ApplyVisual(visualName, expression, visualType, data.AnimationMix ?? Settings.DefaultAnimationMix, LookOf(key));
        // It may have left while it was loading, and play somebody else by now.
        if (token.IsCancellationRequested || CurrentCharacters.GetValueOrDefault(key) != character) return;
        if (TransitionOf(data) is { } transition) await character.ApplyTransition(transition, skip);
    }

    public async Task ExitCharacter(DSECharacterDirectorData data, SkipEffectData skip)
    {
        var token = SceneEndCt;
        if (!CurrentCharacters.Remove(Controller.ReplaceVariables(data.Name), out var character)) return;
        if (TransitionOf(data) is { } transition) await character.ApplyTransition(transition, skip);
        if (!token.IsCancellationRequested) Pool.Release(character);
    }

    public DSECharacter GetNewCharacter(CharacterLayer layer)
    {
        var character = Pool.Get();
        character.Reset();
        LayerOf(layer).Add(character);
        return character;
    }

    DSECharacter Enter(string key, CharacterLayer layer)
    {
        var character = CurrentCharacters[key] = GetNewCharacter(layer);
        character.Name = "DSECharacter_" + key;
        return character;
    }

    /// <summary>A preset that doesn't exist is no transition at all.</summary>
    CharacterTransitionData? TransitionOf(DSECharacterDirectorData data) =>
        Controller.ReplaceVariables(data.TransitionPreset) is var name && DSECharacterDirectorSettings.CanUsePresetName(name)
            ? Settings.GetTransitionPreset(name)
            : data.Transition;

    CustomizedLook? LookOf(string key) => CustomizedLook.Of(key, Dependencies.Player);

    /// <summary>
    /// A choice that is cancelled neither jumps nor sets a variable, and nothing of it can be picked any more: of two in one step, only
    /// the last is asked.
    /// </summary>
    void CancelChoice()
    {
        var cancelled = pendingChoice;
        (pendingChoice, choiceLocked) = (null, false);
        cancelled?.Cancel();
        ResetChoices();
        ResetVisualChoice();
    }

    void Take(DSEChoiceOutcome option)
    {
        if (option.GoToStep is { } step) Controller.SetNextPlayedStepId(step);
        option.SetVariables?.ForEach(variable => Controller.SetVariable(variable.Name, variable.Value));
    }

    Node LayerOf(CharacterLayer layer) => layers[Enum.IsDefined(layer) ? (int)layer : 0];

    static Node Layer() => new Node().Fill(new Padding(0, 0, 0, -FloorDepth));
}
