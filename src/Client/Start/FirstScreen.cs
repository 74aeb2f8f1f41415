using Velmorin.Engine;
using Velmorin.Engine.Scene;

namespace Velmorin.Client.Start;

/// <summary>The harbour at sunset.</summary>
public sealed class FirstScreen : Node
{
    public static void Show(Game game) => game.Root.Add(new FirstScreen { Name = "FirstScreen" }.Fill());
}
