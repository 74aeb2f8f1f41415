/*
 * Two commands bring tutorial state to TutorialCommandProcessor, which stores Completed as it
 * comes but merges Progress with what was saved before.
 */
namespace Velmorin.SharedRules;

public sealed class TutorialSetMainTutorCompletedCommand : CommandDataBase
{
    public bool Completed;

    public override string ToString() => $"Completed: \"{Completed}\"";
}

public sealed class TutorialSaveProgressCommand : CommandDataBase
{
    public string Id = "";
    public TutorialProgress Progress;

    public override string ToString() => $"\"{Id}\" ({Progress})";
}
