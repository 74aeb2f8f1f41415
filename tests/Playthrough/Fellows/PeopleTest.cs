namespace Velmorin.Playthrough;

/// <summary>What the tests of fellows and of housemates share.</summary>
public abstract class PeopleTest : PlayedGame
{
    protected void Own(string id, ulong count) => Change(profile => profile.Resources.Resources[id] = count);

    protected void AssertAsksFor(string resourceId, ulong missing)
    {
        Assert.Equal(new NotEnoughWindow.ShowData(resourceId, missing), Assert.IsType<NotEnoughWindow>(TopWindow).Data);
        Press(Key.Escape);
    }
}
