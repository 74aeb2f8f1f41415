namespace Velmorin.Client.Features;

/// <summary>A page that only housemates have, and only those who have moved in.</summary>
public abstract class FamilyInfoPageView(GameUi ui, string title, string tabIcon) : CharacterPage(ui, title, tabIcon)
{
    protected FamilyInfoWindow InfoWindow => (FamilyInfoWindow)Window;

    protected FamilyCharacter Member => (FamilyCharacter)Character;

    protected FamilyOwnedData Owned => Member.Owned!;

    protected FamilyModule Module => Member.Module;

    /// <summary>Puts something into the panel's head, beside its cross.</summary>
    protected static T InHead<T>(T node, float height) where T : Node => node.AtTopRight(56, -98 - height / 2, height: height).Floating();
}
