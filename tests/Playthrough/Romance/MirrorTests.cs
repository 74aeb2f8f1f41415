/*
 * Changes the heroine's hair, clothes, accessories and colours, and checks when a look is only
 * tried on and when it is saved. OpenMirror reaches the view through the profile window; one test
 * uses the separate window of the story instead. IsChosen reads the choice shown by the buttons,
 * while Saved reads the profile, and the tests compare the two around applying, cancelling and
 * restarting. AssertWearsIt checks the figure itself on each screen that shows her.
 */
namespace Velmorin.Playthrough;

public sealed class MirrorTests : PlayedGame
{
    const string View = "ProfileWindow/customizationView/";
    const string Keeps = "TwoButtonsWindow/leftCancelButton", Confirms = "TwoButtonsWindow/rightConfirmButton";

    /// <summary>
    /// Looked up anew on each use, so it also gives the right settings after a restart.
    /// </summary>
    CharacterCustomizationSetting Saved => Profile.CharacterCustomization.Settings[Heroine.CharacterName];

    [Fact]
    public void A_look_is_chosen_and_worn_everywhere_after_a_restart()
    {
        Start(profile => profile.CharacterCustomization.OwnedItems[Heroine.CharacterName] = ["dress/dress4"]);
        OpenMirror();
        Tap(View + "hair/hair1");
        Tap(View + "hair/hair10");
        // The tap on hair10 is not accepted, so hair1 stays chosen and is the one saved further
        // down.
        Assert.False(IsChosen("hair/hair10"));
        Tap(View + "accessories/acc1");
        Tap(View + "colorButtonR4");
        Keep("body", after: 1.5);

        Tap(View + "customColorButtonG");
        var hue = Find(View + "sliders/popupG/hueSlider");
        // The drag ends in the middle of the slider, and half of 360 is the hue of 180 that is
        // expected after the restart.
        Host.Drag(hue.ToCanvas(new(30, 32)), hue.ToCanvas(hue.Size / 2));
        Keep("colour");
        Host.Tap(new Vector2(200, 200));
        Tap(View + "clothesPageButton");
        Tap(View + "clothes/dress4");
        Keep("clothes");
        // Trying things on does not touch the profile: hair3 stays saved until the apply button is
        // tapped.
        Assert.Equal("hair3", Saved.Slots["hair"]);
        Tap(View + "applyButton");
        Until(() => Sees("ProfileWindow/heroine"));
        Settle();
        AssertWearsIt();

        Restart();
        // The values are compared in the order of the slots, so a change in that order fails here
        // as well.
        Assert.Equal(["acc1", "l", "dress4", "hair1", "l"], Saved.Slots.Values);
        Assert.Equal((new(42, 80), new(180, 100)), (Saved.Color.R, Saved.Color.G));
        Show<HomeMainWindow>(hideOtherWindows: true);
        AssertWearsIt();
        Show<ProfileWindow>();
        AssertWearsIt();
        var enters = DialogueDataParser.ParseDialogueStep("", """
            {"Effects":[{"Type":"CharacterUpdate","Name":"Dirodevad","VisualName":"Dirodevad_SkeletonData"},
            {"Type":"TextBubble","SelectedCharacter":"Dirodevad","Message":"#garden_sun"}]}
            """);
        // The sequence is not awaited, because the figure has to be looked at while the dialogue
        // is still showing.
        _ = Get<DialogueModule>().ShowDialogueSequence([new DialogueConfigData("mirror", [enters])]);
        Wait(2);
        AssertWearsIt();
    }

    [Fact]
    public void Changes_stay_while_the_player_keeps_trying_and_go_when_dropped()
    {
        Start();
        OpenMirror();
        for (var i = 0; i < 8; i++) Find<UIButton>(View + "randomButton").Click();
        Assert.All(All<CharacterCustomizationSlotItemButton>().Where(button => button.IsSelected), button => Assert.True(button.IsUnlocked));
        Assert.Equal(3, All<CharacterCustomizationColorPresetButton>().Count(button => button.IsSelected));
        Tap(View + "hair/hair2");
        Press(Key.Escape);
        // Escape asks before the changes are dropped. The left button goes back to the mirror with
        // hair2 still chosen.
        Tap(Keeps);
        Assert.True(IsChosen("hair/hair2"));

        Tap(View + "cancelButton");
        Tap(Confirms);
        Tap("ProfileWindow/customizationButton");
        // After the changes are dropped, the mirror opens with the look from before them.
        Assert.True(IsChosen("hair/hair3") && IsChosen("accessories/acc0"));
    }

    [Fact]
    public void Escape_closes_only_the_open_sliders_and_Enter_wears_the_look()
    {
        Start();
        OpenMirror();
        Tap(View + "hair/hair2");
        Tap(View + "customColorButtonR");

        Press(Key.Escape);
        Assert.IsType<ProfileWindow>(TopWindow);
        Assert.False(Sees(View + "sliders/popupR/hueSlider"));

        // With the sliders closed, this Escape asks about leaving, and Enter answers that question
        // instead of applying hair2. Enter saves the look only when nothing else is open, as at
        // the end of the test.
        Press(Key.Escape);
        Press(Key.Enter);
        Assert.Equal("hair3", Saved.Slots["hair"]);

        Tap("ProfileWindow/customizationButton");
        Tap(View + "hair/hair2");
        Press(Key.Enter);
        Assert.Equal("hair2", Saved.Slots["hair"]);
    }

    [Fact]
    public void Undyed_she_is_as_drawn_the_knobs_start_there_and_always_dye()
    {
        Start();
        OpenMirror();
        var figure = All<Figure>().Single();
        // The default value means that no dye is set at all, which differs from a dye in the
        // colour she is drawn in.
        Assert.Equal(default, FigureColours.Of(figure.Material));

        Tap(View + "customColorButtonG");
        var (hue, value) = (Find<Slider>(View + "sliders/popupG/hueSlider"), Find<Slider>(View + "sliders/popupG/valueSlider"));
        Assert.Equal((38 / 360f, 1), (hue.Value, value.Value));
        Keep("undyed");

        // Moving the knobs to the undyed colour itself must still set a dye. Outfit would
        // otherwise be null and the next line would throw.
        var undyed = CharacterCustomizationUtils.Undyed(CharacterCustomizationColorChannel.G);
        (hue.Value, value.Value) = (undyed.Hue / 360f, undyed.Value / 100f);
        Assert.Equal(undyed.Hue, FigureColours.Of(figure.Material).Outfit!.Value.Light.Hue, tolerance: 3f);
    }

    [Fact]
    public void The_window_of_the_story_is_left_only_with_a_look()
    {
        Start();
        Show(new CharacterCustomizationWindow.ShowData(Heroine.CharacterName, Heroine.Skeleton));
        Keep("window", after: 1);
        // Neither Escape nor the confirmed back button may close this window, or the tap on hair4
        // would find nothing.
        Press(Key.Escape);
        Tap("CharacterCustomizationWindow/customizationView/backButton");
        Tap(Confirms);
        Tap("CharacterCustomizationWindow/customizationView/hair/hair4");
        Tap("CharacterCustomizationWindow/customizationView/applyButton");
        Tap(Confirms);
        Until(() => !IsShown<CharacterCustomizationWindow>());
        Assert.Equal("hair4", Saved.Slots["hair"]);
    }

    void OpenMirror()
    {
        Show<ProfileWindow>();
        Tap("ProfileWindow/customizationButton");
    }

    bool IsChosen(string item) => Find<CharacterCustomizationSlotItemButton>(View + item).IsSelected;

    void AssertWearsIt()
    {
        var figure = All<Figure>().Single(figure => figure.Data?.Name == Heroine.Skeleton);
        // The first argument is the larger set: the figure may wear more skins, but must have
        // these three, which belong to hair1, dress4 and acc1.
        Assert.Subset(figure.State!.Skins.ToHashSet(), new HashSet<string> { "hair/braid", "outfit/winter", "acc/scarf" });
        Assert.Equal(180, FigureColours.Of(figure.Material).Outfit!.Value.Light.Hue, tolerance: 2f);
    }
}
