namespace Velmorin.Client.Features;

/// <summary>Darkens the screen but for a hole.</summary>
[TutorialAction(TutorialActionType.AddFade, "#101010")]
public sealed class TutorialActionAddFade : InstantTutorialAction
{
    public HoleShape Shape { get; init; }

    public RoundedRectParams? RoundedRectParams { get; init; }

    public CircleParams? CircleParams { get; init; }

    public float Time { get; init; }

    /// <summary>Otherwise the hole outlives its node.</summary>
    public bool HideAfter { get; init; }

    public TutorialPosition Target { get; init; } = TutorialPosition.Default();

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        var fade = dependencies.TutorialView.Fade;
        fade.Life.Start(() => fade.SetHole(Target, Shape, 1, Time, CircleParams, RoundedRectParams));
    }

    protected override void Leave(TutorialDependencies dependencies, bool isCanceled)
    {
        if (HideAfter || isCanceled) dependencies.TutorialView.Fade.RemoveHole(Target.ToString(), Time);
    }

    public override string ToString() => Target.ShortName;
}

[TutorialAction(TutorialActionType.RemoveFade, "#a0a0a0")]
public sealed class TutorialActionRemoveFade : InstantTutorialAction
{
    public float Time { get; init; }

    public TutorialPosition Target { get; init; } = TutorialPosition.Default();

    protected override void Do(string tutorialId, TutorialDependencies dependencies) => dependencies.TutorialView.Fade.RemoveHole(Target.ToString(), Time);

    public override string ToString() => Target.ShortName;
}

/// <summary>Points at something. With neither circles nor arrow it takes the pointer away.</summary>
[TutorialAction(TutorialActionType.Ping, "#908040")]
public sealed class TutorialActionPing : InstantTutorialAction
{
    string? owner;

    public bool Circles { get; init; }

    public bool Arrow { get; init; }

    public bool HideAfter { get; init; }

    public TutorialPosition Pos { get; init; } = TutorialPosition.Default();

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        var ping = dependencies.TutorialView.Ping;
        ping.ShownBy = owner = tutorialId;
        ping.Life.Start(() => ping.Init(Circles, Arrow, Pos));
    }

    protected override void Leave(TutorialDependencies dependencies, bool isCanceled)
    {
        if (HideAfter || isCanceled) dependencies.TutorialView.Ping.CloseIfShownBy(owner);
    }

    public override string ToString() => Pos.ShortName + " " + (Circles, Arrow) switch
    {
        (true, true) => "[Circles, Arrow]",
        (true, false) => "[Circles]",
        (false, true) => "[Arrow]",
        _ => "",
    };
}

/// <summary>Somebody says something. With neither text nor portrait it takes the bubble away.</summary>
[TutorialAction(TutorialActionType.TextBubble, "#6080a0")]
public sealed class TutorialActionTextBubble : InstantTutorialAction
{
    string? owner;
    Lifetime waiting = Lifetime.Over;

    /// <summary>Whose chosen colours the portrait takes, if anybody's.</summary>
    public string CharacterId { get; init; } = "";

    /// <summary>The portrait: a row of "CharacterCustomPreview", or a picture's address.</summary>
    public string Character { get; init; } = "";

    public string Text { get; init; } = "";

    /// <summary>What is said instead once the town's quest is done, and only its reward is left to fetch.</summary>
    public string TextWhenDone { get; init; } = "";

    public bool HideAfter { get; init; }

    public TutorialPosition Pos { get; init; } = TutorialPosition.Default();

    protected override void Do(string tutorialId, TutorialDependencies dependencies)
    {
        var bubble = dependencies.TutorialView.TextBubble;
        bubble.ShownBy = owner = tutorialId;
        Say(Text, dependencies);
        if (TextWhenDone.Length == 0) return;
        waiting = dependencies.Scope.Life.Nested();
        dependencies.Player.OnChanged(waiting, SayDone);
        SayDone();

        void SayDone()
        {
            if (dependencies.VillageQuestsRoadmapService.GetQuestState(VillageQuestsRoadmapService.VillageLine) is not { IsCompleted: true }) return;
            waiting.End();
            if (bubble.ShownBy == owner) Say(TextWhenDone, dependencies);
        }
    }

    void Say(string key, TutorialDependencies dependencies)
    {
        var (player, bubble) = (dependencies.Player, dependencies.TutorialView.TextBubble);
        var text = key.Length == 0 ? "" : dependencies.Localization.GetTranslation(key).WithNameOf(player);
        var look = player.Profile.CharacterCustomization.Settings.GetValueOrDefault(CharacterId);
        var colors = player.Table<CharacterCustomizationColorsConfigDataProvider>().Presets.GetValueOrDefault(CharacterId);
        // Until the player has chosen, she looks as she does everywhere else.
        look ??= colors is null ? new() : CharacterCustomizationUtils.DefaultCustomizationSetting();
        var portrait = player.Table<CharacterCustomPreviewConfigDataProvider>().GetPreview(Character, look);
        bubble.Life.Start(() => bubble.Init(key.Length > 0 || Character.Length > 0, text, portrait.Address, portrait.CustomColor, true, Pos, colors, look));
    }

    protected override void Leave(TutorialDependencies dependencies, bool isCanceled)
    {
        waiting.End();
        if (HideAfter || isCanceled) dependencies.TutorialView.TextBubble.CloseIfShownBy(owner);
    }

    public override string ToString() => Character.Length == 0 ? Text : $"{Text} ({Character})";
}

/// <summary>While the node lasts, a tap anywhere raises "Click".</summary>
[TutorialAction(TutorialActionType.ClickToContinue, "#408090")]
public sealed class TutorialActionClickToContinue : InstantTutorialAction
{
    protected override void Do(string tutorialId, TutorialDependencies dependencies) => dependencies.TutorialView.ClickToContinue.Toggle(true, this);

    protected override void Leave(TutorialDependencies dependencies, bool isCanceled) => dependencies.TutorialView.ClickToContinue.Toggle(false, this);
}
