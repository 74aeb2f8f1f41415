/*
 * Builds a round button that places itself on the dial by its angle and shows one of three states.
 * The constructor fixes size, place and key cap; SetState then switches ring, lock and picture
 * together, and has to be called before the picture shows its icon.
 */
namespace Velmorin.Client.Features;

/// <summary>An action or an outfit on a dial.</summary>
public sealed class InteractiveSceneActionButton : UIButton
{
    public enum State { Default = 0, Selected = 1, Locked = 2 }

    readonly ChosenRing ring;
    [Unnamed] readonly DialPicture picture;
    readonly LockDisc lockMark = new(52);
    readonly string icon;

    /// <param name="angle">Its place on the dial: degrees, counter-clockwise from the right.</param>
    /// <param name="key">Chooses it too; empty for none.</param>
    public InteractiveSceneActionButton(bool isDress, float angle, string icon, string key)
    {
        var size = isDress ? 140 : 108;
        (Angle, this.icon, PressedScale) = (angle, icon, 0.92f);
        (ring, picture) = (new ChosenRing(size / 2f), new DialPicture(isDress, size));
        Add(ring, picture.Fill(), lockMark.AtCenter());
        var outwards = new Vector2(MathF.Cos(float.DegreesToRadians(angle)), MathF.Sin(float.DegreesToRadians(angle)));
        // The minus sets the key cap on the side that faces the hub, 8 beyond the rim. An action
        // at 90 degrees stands at (0, 280), with its cap 62 below its own centre.
        var (place, keyPlace) = (outwards * InteractiveSceneDial.Radius, outwards * -(size / 2 + 8));
        if (key.Length > 0) Add(new KeyCap(key).AtCenter(keyPlace.X, keyPlace.Y));
        this.AtCenter(MathF.Round(place.X), MathF.Round(place.Y), size, size);
    }

    public float Angle { get; }

    public State Shown { get; private set; }

    public void SetState(State state)
    {
        (Shown, ring.Active, lockMark.Active) = (state, state == State.Selected, state == State.Locked);
        picture.Show(icon, state == State.Locked);
    }
}
