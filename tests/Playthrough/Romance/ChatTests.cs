/*
 * Plays the chats with the fellows from the ways in to their last step, and checks what answers
 * cost and what a finished chat wins. The tests prepare energy, gems and chat records in the
 * profile, open a chat through the gallery or directly, and let PlayTo carry it to a given step.
 * StepOf reads progress from the profile rather than from the window, so it also shows whether an
 * answer was really recorded.
 */
using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

public sealed class ChatTests : PlayedGame
{
    const string Energy = ResourcesUtils.LoveDirectEnergy;
    const string Chats = "GalleryWindow/loveDirectPage/";
    const string Photo = "LoveDirectWindow/chatContainer/button";

    /// <summary>
    /// A chat without a record counts as step 0, so PlayTo also works on one that was never opened.
    /// </summary>
    int StepOf(string chat) => Profile.LoveDirect.Find(chat)?.CurrentStep ?? 0;

    bool HasDot(string path) => All<NotificationDot>(path).Count > 0;

    /// <summary>Gives the first answer and opens every photo, up to that step.</summary>
    void PlayTo(string chat, int step)
    {
        // Each round gives at most one answer or opens one photo, then waits for the chat to move
        // on. The limit counts all rounds, not just idle ones, so a chat that needs more than 100
        // fails too.
        for (var rounds = 0; StepOf(chat) < step; rounds++)
        {
            Assert.True(rounds < 100, $"{chat} stands still at step {StepOf(chat)}");
            if (All<LoveDirectPlayerMessageChoiceView>() is [var first, ..]) first.Click();
            else if (Sees(Photo + "/photo/locked")) Find<UIButton>(Photo).Click();
            Wait(6);
        }
        Settle();
    }

    void OpenChatsFromHome()
    {
        Show<HomeMainWindow>(hideOtherWindows: true);
        Tap("HomeMainWindow/storyBtn");
        Tap("GalleryWindow/loveDirectTab");
    }

    [Fact]
    public void A_chat_is_played_from_home_and_stands_where_it_was_after_a_restart()
    {
        // The popup step is taken out before Start, so that home is left free for the taps that
        // follow.
        Services = services => services.RemoveAll<HomePopupStep>();
        // With no energy, the paid answer at step 9 has to lead to the offer to buy some with
        // gems.
        Start(Sample.FirstHour, (profile, _) => (profile.Resources.Resources[Energy], profile.Resources.Resources["gems"]) = (0, 25));
        OpenChatsFromHome();
        Assert.True(HasDot(Chats + "people/list/GalleryCharacterButton_tamsin"));
        Tap(Chats + "chosen/directButtons/GalleryLoveDirectButton_chat_tamsin");
        PlayTo("chat_tamsin", 9);

        Tap(All<LoveDirectPlayerMessageChoiceView>()[1]);
        Tap("TwoButtonsWindow/rightConfirmButton");
        // Confirming turned 20 of the 25 gems into 5 energy and did not yet give the answer.
        Assert.Equal((5ul, 5ul), (Player.Count(Energy), Player.Count("gems")));
        var answer = All<LoveDirectPlayerMessageChoiceView>()[1];
        // The same view is clicked twice with no wait between, and only one energy may be taken: 5
        // becomes 4.
        answer.Click();
        answer.Click();
        Assert.Equal(4ul, Player.Count(Energy));

        PlayTo("chat_tamsin", 17);
        Tap(Photo);
        PlayTo("chat_tamsin", 19);
        Assert.Equal(1ul, Player.Count(Energy));

        Restart();
        OpenChatsFromHome();
        Assert.False(HasDot(Chats + "people/list/GalleryCharacterButton_tamsin"));
        Tap(Chats + "chosen/directButtons/GalleryLoveDirectButton_chat_tamsin");
        Assert.Equal(18, All<ChatBubble>().Count(bubble => bubble.Alpha == 1));
        Tap(Photo);
        Until(() => TopWindow is DialogueWindow, 10);
    }

    [Fact]
    public void Every_chat_can_be_played_to_its_end_and_wins_its_picture()
    {
        // Clearing the records makes each chat start from nothing, and 100 energy keeps prices
        // from stopping PlayTo.
        Start(Sample.Veteran, (profile, _) => (profile.LoveDirect.Directs, profile.Resources.Resources[Energy]) = (null, 100));
        foreach (var (chat, direct) in Player.Table<LoveDirectDataProvider>().Directs)
        {
            var steps = Player.Table<LoveDirectStepsDataProvider>().StepsOf(chat);
            // PlayTo is given the number of steps as its goal, which is the last step only if the
            // ids run 1, 2, 3 without gaps.
            Assert.Equal(Enumerable.Range(1, steps.Count), steps.Select(step => step.StepId));
            Show(new LoveDirectWindow.ShowData(chat));
            PlayTo(chat, steps.Count);
            Assert.Empty(WindowChecks.Faults(TopWindow!));
            Assert.True(Player.IsUnlocked(Player.Table<GalleryDataProvider>().Gallery[direct.PictureId!].BinaryUnlock!), chat);
            Press(Key.Escape);
        }
    }

    [Fact]
    public void The_fellows_lead_to_their_chats_and_a_locked_one_stays_shut()
    {
        Start(Sample.FirstHour);
        Show<FellowCollectionWindow>(hideOtherWindows: true);
        Tap("FellowCollectionWindow/loveDirectButton");
        Tap(Chats + "people/list/GalleryCharacterButton_joren");
        Tap(Chats + "people/list/GalleryCharacterButton_isaura");

        Tap(Chats + "chosen/directButtons/GalleryLoveDirectButton_chat_joren");

        Assert.IsType<GalleryWindow>(TopWindow);
        Assert.NotNull(Game.Root.Find<FlyTextView>());
    }

    [Fact]
    public void Another_resource_is_asked_for_by_what_is_missing()
    {
        // Turns a price of 1 energy into 10 gems. The player has 4, so the window must ask for the
        // missing 6, not the full price.
        Sheets = With(Changed<LoveDirectStepsDataProvider>("lovedirect_energy,1", "gems,10"));
        Start(profile =>
        {
            // Step 9 has no entry among the completed ones, so its answer is still to be given.
            profile.LoveDirect.Directs = new() { ["chat_tamsin"] = new() { CurrentStep = 9, CompletedSteps = { ["2"] = "1", ["5"] = "7" } } };
            profile.Resources.Resources["gems"] = 4;
        });
        Show(new LoveDirectWindow.ShowData("chat_tamsin"));

        Tap(All<LoveDirectPlayerMessageChoiceView>()[0]);

        Assert.Equal(new NotEnoughWindow.ShowData("gems", 6), Assert.IsType<NotEnoughWindow>(TopWindow).Data);
    }
}
