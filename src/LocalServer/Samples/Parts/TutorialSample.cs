namespace Velmorin.LocalServer;

sealed class TutorialSample(SampleLife life) : SamplePart(life)
{
    public override void Today()
    {
        // WAITS(TutorialSaveProgressCommand): after the first hour, only the tutorials and scenes that were reached are seen
        var stage = Profile.Stage.stage_num;
        Life.Do(new MakeProfileCommandCool_TEST());
        Life.Do(new StageGoToStageCommand_TESTS { Number_TEST = stage });
    }
}
