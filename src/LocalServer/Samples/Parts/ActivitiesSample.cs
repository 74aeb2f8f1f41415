namespace Velmorin.LocalServer;

/// <summary>The veteran's server runs all events at once; the client enters them when it loads.</summary>
sealed class ActivitiesSample(SampleLife life) : SamplePart(life)
{
    public override int Order => -50;

    public override void Today()
    {
        if (Life.IsVeteran) Life.Server.Feature<ActivitySchedule>().RunAllAtOnce();
    }
}
