/*
 * Tests the chat commands, the gallery marks and the two sheets behind them. Reach and Answer
 * build the commands, and Owning starts a run with a known amount of energy and gems. The commands
 * of a test share one profile, so their order matters: a refusal often depends on what the
 * commands before it have spent or unlocked.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ChatRulesTests
{
    const string Energy = ResourcesUtils.LoveDirectEnergy;

    static LoveDirectSetCurrentStepCommand Reach(int step, string chat = "chat_tamsin") => new() { DirectId = chat, StepId = step };

    /// <summary>
    /// The choice is fixed at 2, which is why an answered step is later expected to hold "2".
    /// </summary>
    static LoveDirectSetChoiceCommand Answer(int step, string chat = "chat_tamsin") => new() { DirectId = chat, StepId = step, Choice = 2 };

    static DualRun Owning(ulong energy, ulong gems = 0) =>
        new(profile => (profile.Resources.Resources[Energy], profile.Resources.Resources["gems"]) = (energy, gems));

    [Fact]
    public void Answers_and_pictures_are_paid_and_kept()
    {
        var picture = new LoveDirectUnlockGalleryCommand { DirectId = "chat_tamsin", StepId = 17 };
        // The two answers leave 1 of the 2 energy, too little for the picture, which costs 2.
        // Buying 5 makes 6, and the picture leaves 4. The purchase takes 20 of the 39 gems, so the
        // remaining 19 do not pay for another.
        var run = Owning(energy: 2, gems: 39).Run(Reach(19), Answer(2), Answer(9))
            .AssertRefused(picture, "Not enough resource lovedirect_energy: $1/$2")
            .AssertRefused(new LoveDirectBuyEnergyCommand { Amount = 1 }, "Can not buy 1 energy, fixed amount is 5")
            .Run(new LoveDirectBuyEnergyCommand { Amount = 5 }, picture)
            .AssertRefused(new LoveDirectBuyEnergyCommand { Amount = 5 }, "Not enough gems to buy 5 energy");

        var record = run.Profile.LoveDirect.Find("chat_tamsin")!;
        Assert.Equal((19, "2", "2", "1"), (record.CurrentStep, record.CompletionOf(2), record.CompletionOf(9), record.CompletionOf(17)));
        Assert.Equal((4ul, 19ul), (run.Profile.GetResourceCount(Energy, run.Rules), run.Profile.GetResourceCount("gems", run.Rules)));
    }

    [Fact]
    public void What_no_chat_has_is_refused()
    {
        var run = Owning(energy: 5)
            .AssertRefused(Reach(1, "nobody"), "No steps for direct \"nobody\" in config!")
            .AssertRefused(Reach(20), "No step 20 in direct \"chat_tamsin\"!");

        // Step 0 has to be refused for whatever reason, and none of the refusals may have created
        // a chat record.
        Assert.NotNull(run.Try(Answer(0)));
        Assert.Null(run.Profile.LoveDirect.Directs);
    }

    /// <summary>
    /// Chat_joren opens once chat_tamsin has reached step 6. Naming step 1 of chat_tamsin
    /// afterwards does not stop chat_joren, which has already begun.
    /// </summary>
    [Fact]
    public void A_locked_chat_cannot_be_begun_but_a_running_one_goes_on() => new DualRun()
        .AssertRefused(Reach(1, "chat_joren"), "is locked")
        .AssertRefused(Answer(2, "chat_joren"), "is locked")
        .Run(Reach(6), Reach(1, "chat_joren"), Reach(1), Reach(2, "chat_joren"));

    [Fact]
    public void Marks_are_kept_once_and_empty_ones_never()
    {
        // Marks without ids are accepted but store nothing, so not even an empty gallery is
        // created.
        var run = new DualRun().Run(new GalleryMarkDateSeenCommand(), new GalleryMarkStoryPartSeenCommand());
        Assert.Null(run.Profile.Gallery);

        for (var times = 0; times < 2; times++)
            run.Run(new GalleryMarkDateSeenCommand { GalleryId = "a" }, new GalleryMarkStoryPartSeenCommand { ChapterId = "ch1" });

        Assert.Equal("""{"SeenDates":{"a":"1"},"SeenStoryParts":{"ch1":{"0":"1"}}}""", RulesJson.Write(run.Profile.Gallery));
    }

    [Fact]
    public void A_bad_row_is_logged_and_the_others_load()
    {
        using var log = RecordingLog.Start();
        // Rows are counted from 0 below the header, so "Row 1" is the second row of data. An
        // unknown step type is reported as missing.
        string[] errors =
        [
            "Row 1 duplicate id a", "Row id \"b\" wrong content type \"video\"", "Row id \"c\" missing content", "Row 4 missing 'id'",
            "Row 1 missing 'step_type'", "Row 2 wrong stepId 'x'", "Row 3 missing 'direct_id'",
        ];
        Array.ForEach(errors, log.ExpectError);

        var gallery = Filled<GalleryDataProvider>("id,content", "a,Dialogue : x:y", "a,dialogue:z", "b,video:x", "c,dialogue: ", ",dialogue:x");
        var steps = Filled<LoveDirectStepsDataProvider>("direct_id,step_id,step_type,price",
            "a,1,NPC,gems", "a,2,song,", "a,x,npc,", ",2,npc,", "a,2,player,\"gems,many\"", "a,3,gallery,\"gems, 3\"");

        // The type is read without regard to case and ends at the first colon; later colons belong
        // to the content. Of the two rows named a, the first stays.
        Assert.Equal("x:y", Assert.Single(gallery.Gallery).Value.Content);
        // A price needs a name and a number: "gems" and "gems,many" give none, yet their steps
        // still load.
        Assert.Equal([null, null, 3ul], steps.StepsOf("a").Select(step => step.Price?.Price));
        log.AssertErrorsAsExpected();

        static T Filled<T>(params string[] lines) where T : IConfigDataProvider, new() => new T().Fill(Sheet.Parse("Sheet.csv", string.Join('\n', lines)));
    }
}
