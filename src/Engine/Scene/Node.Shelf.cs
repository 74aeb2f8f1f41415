namespace Velmorin.Engine;

// Nodes that go on living where nobody can see them.
public partial class Node
{
    /// <summary>Smaller images stay on the shelf: together they are little, and a screen needs hundreds at once.</summary>
    protected const long LeastShelvedBytes = 64 << 10;

    /// <summary>
    /// For what lies under a cover: this tree isn't drawn and gives its large images back, while it keeps its state and its layout.
    /// They take a moment to come again; <see cref="Game.Rehearse"/> waits for that. Switching the node off ends it too.
    /// </summary>
    public bool IsShelved { get; private set; }

    public void Shelve() => SetShelved(true);

    public void Unshelve() => SetShelved(false);

    /// <summary>Gives back what can be made again.</summary>
    protected virtual void OnShelved()
    {
    }

    /// <summary>Fetches what is missing. A node that was switched on meanwhile gets this without <see cref="OnShelved"/>.</summary>
    protected virtual void OnUnshelved()
    {
    }

    void SetShelved(bool value)
    {
        if (IsShelved == value || !ActiveInTree) return;
        IsShelved = value;
        TellShelved(value);
        AskForFrame();
    }

    void TellShelved(bool value)
    {
        try
        {
            if (value) OnShelved();
            else OnUnshelved();
        }
        catch (Exception e)
        {
            Game.Report(e);
        }
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveInTree) children[i].TellShelved(value);
    }
}
