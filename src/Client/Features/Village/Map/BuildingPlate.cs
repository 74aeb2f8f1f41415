namespace Velmorin.Client.Features;

/// <summary>The name under a building, with its level and workers; or under its site, with a hammer or a lock.</summary>
public sealed class BuildingPlate : Row
{
    /// <summary>From further away there is no room for the workers.</summary>
    const float WorkersFromZoom = 0.89f;

    const float Clearance = 12;

    static readonly ShapeStyle ready = new(Form.Pill, Shapes.Main.Fill) { Outline = new(Colors.White, 3), Shadow = Shapes.Capsule.Shadow };
    static readonly ShapeStyle locked = Shapes.LockDisc(3) with { Shadow = Shapes.Capsule.Shadow };

    [Unnamed] readonly Shape ground = new(Shapes.Capsule);
    readonly Picture sign = new();
    readonly CountPill levelText = new(color: Colors.Teal);
    readonly Label buildingNameText;
    readonly Label employeesText = new(Texts.Strong(22, Colors.LightGold));
    readonly Row employeesContainer = new(2);
    readonly float roomAtZoomOne;
    float room;
    bool isNear = true;

    /// <param name="room">How wide it may be at zoom 1.</param>
    public BuildingPlate(string name, float room) : base(9)
    {
        (MinHeight, roomAtZoomOne) = (48, room);
        buildingNameText = new Label(Texts.Strong(23, Colors.Cream).InMiddle() with { LineHeight = 24 }, name).Shrinking();
        employeesContainer.Add(new Picture("user-fill") { Tint = Colors.LightGold }.Sized(22, 22), employeesText);
        Add(ground.Fill().Floating(), sign.Sized(26, 26), levelText, buildingNameText.Growing(), employeesContainer);
        FitTo(1);
    }

    public void ShowBuilt(int? level, int? workers) => Show(Shapes.Capsule, "", level?.Digits() ?? "", workers?.Digits() ?? "");

    public void ShowSite(bool canBuild) => Show(canBuild ? ready : locked, canBuild ? "hammer-fill" : "lock-key-fill", "", "");

    /// <summary>It has two widths, so that zooming doesn't lay its words out in every frame.</summary>
    public void FitTo(float zoom)
    {
        isNear = zoom >= WorkersFromZoom;
        employeesContainer.Active = isNear && employeesText.Text.Length > 0;
        SetLayout(ref room, roomAtZoomOne * (isNear ? WorkersFromZoom : VillageMap.MinZoom) - Clearance);
    }

    protected override Vector2 MeasureContent(float maxWidth) => Vector2.Min(base.MeasureContent(room), new(room, float.PositiveInfinity));

    void Show(ShapeStyle style, string signAddress, string level, string workers)
    {
        (ground.Style, levelText.Text, employeesText.Text) = (style, level, workers);
        sign.ShowPicture(signAddress);
        employeesContainer.Active = isNear && workers.Length > 0;
        Padding = new(level.Length > 0 ? 6 : 18, 4, 18, 4);
    }
}
