namespace Velmorin.Client.Features;

/// <summary>Who writes the messages below.</summary>
public sealed class LoveDirectMessageAuthorLabel : Column
{
    /// <param name="indented">Keeps a distance from the message above.</param>
    public LoveDirectMessageAuthorLabel(string name, bool isPlayer, bool indented) : base(0, isPlayer ? Align.End : Align.Start)
    {
        // The name stands closer to its own messages than the chat's gap would put it.
        Padding = new(14, indented ? 4 : 0, 14, -8);
        Add(new Label(Texts.Strong(22, isPlayer ? Colors.Teal : Colors.CoralOnCream), name) { Tags = false });
    }
}
