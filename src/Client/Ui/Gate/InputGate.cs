namespace Velmorin.Client.Ui;

/// <summary>
/// Lies over the windows, sees nothing and lets tutorials decide what may be touched. While an area or a control is
/// allowed, everything else is out of reach; with none allowed there is no gate. Named actions such as "UI/Close" are
/// blocked apart from that.
/// </summary>
public sealed class InputGate : Node
{
    readonly Dictionary<string, ScreenRect01> allowedAreas = [];
    readonly Dictionary<string, Node> allowedTargets = [];
    readonly Dictionary<string, int> blockedInputActions = [];

    public InputGate()
    {
        this.Fill();
        TakesPointer = true;
    }

    /// <summary>How often each action is blocked.</summary>
    public IReadOnlyDictionary<string, int> BlockedInputActions => blockedInputActions;

    /// <summary>Something is allowed that the player can see.</summary>
    public bool LeavesAWay
    {
        get
        {
            foreach (var target in allowedTargets.Values)
                if (target.IsInSight()) return true;
            return allowedAreas.Count > 0;
        }
    }

    /// <summary>A key that is there keeps its first area.</summary>
    public void AddAllowedArea01(string key, ScreenRect01 area) => allowedAreas.TryAdd(key, area);

    public void RemoveAllowedArea01(string key) => allowedAreas.Remove(key);

    /// <summary>Allows the place that a control has now.</summary>
    public void AddAllowedAreaFromRectTransform(string key, Node? element, float padding = 0)
    {
        if (element.IsMissing()) return;
        var corners = element.Corners();
        var room = new Vector2(padding);
        AddAllowedArea01(key, new(
            Normalized(Vector2.Min(corners[0], corners[2]) - room),
            Normalized(Vector2.Max(corners[0], corners[2]) + room)));
    }

    /// <summary>Allows a control. A path that finds nothing now never counts later: whoever adds it waits for the control first.</summary>
    public void AddAllowedTargetPath(string? path)
    {
        if (Resolve(path) is { } target) allowedTargets.TryAdd(path!, target);
    }

    public void RemoveAllowedTargetPath(string? path)
    {
        if (path is not null) allowedTargets.Remove(path);
    }

    /// <summary>Blocked twice, an action must be released twice.</summary>
    public void AddBlockedInputAction(string? name)
    {
        LogUtil.Log(this, name);
        if (string.IsNullOrEmpty(name)) return;
        var count = blockedInputActions.GetValueOrDefault(name);
        blockedInputActions[name] = count + 1;
        if (count == 0) Game.Input.Action(name).Disable();
    }

    public void RemoveBlockedInputAction(string? name)
    {
        LogUtil.Log(this, name);
        if (string.IsNullOrEmpty(name) || !blockedInputActions.TryGetValue(name, out var count)) return;
        if (count > 1)
        {
            blockedInputActions[name] = count - 1;
            return;
        }
        blockedInputActions.Remove(name);
        Game.Input.Action(name).Enable();
    }

    /// <summary>Nothing is allowed any more, and so everything is. Blocked actions stay blocked.</summary>
    public void ClearWhitelist()
    {
        allowedAreas.Clear();
        allowedTargets.Clear();
    }

    /// <summary>True when the gate stops a touch there.</summary>
    public bool IsRaycastLocationValid(Vector2 point)
    {
        if (allowedAreas.Count == 0 && allowedTargets.Count == 0) return false;
        var at = Normalized(point);
        foreach (var area in allowedAreas.Values)
            if (area.Contains01(at)) return false;
        foreach (var target in allowedTargets.Values)
            if (!target.IsDestroyed && target.ActiveInTree && target.Contains(point)) return false;
        return true;
    }

    protected override bool HitsShape(Vector2 local) => IsRaycastLocationValid(ToCanvas(local));

    /// <summary>A gate that goes leaves no action blocked behind it.</summary>
    protected override void OnDestroyed()
    {
        foreach (var name in blockedInputActions.Keys) Game.Input.Action(name).Enable();
        blockedInputActions.Clear();
    }

    static Vector2 Normalized(Vector2 point) => Vector2.Clamp(point / Game.CanvasSize, Vector2.Zero, Vector2.One);

    Node? Resolve(string? path) => string.IsNullOrWhiteSpace(path)
        ? null
        : Game.Root.Find(path, inactiveToo: true) ?? Game.Root.Find(path.TrimStart('/'));
}
