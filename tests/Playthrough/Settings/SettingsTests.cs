/*
 * Checks that settings outlast a restart, that the account reset leads back to the title, and that
 * the age gate opens only by entering. The reset tests go from the settings window to the title
 * and into the game again, with SetSail as the last step, and compare player ids across it.
 */
namespace Velmorin.Playthrough;

public class SettingsTests : PlayedGame
{
    [Fact]
    public void Volumes_are_muted_brought_back_and_kept()
    {
        Start();
        Show<SettingsWindow>();
        Keep("settings");
        Tap("SettingsWindow/musicSlider");
        Tap("SettingsWindow/muteAllButton");
        Assert.Equal(0, Find<Slider>("SettingsWindow/soundSlider").Value);
        // The second tap brings the volumes back; the music value is checked after the restart,
        // where 0.5 comes from the tap on its slider.
        Tap("SettingsWindow/muteAllButton");
        Tap("SettingsWindow/copyIdButton");
        Assert.Equal(Profile.PlayerRedeem, Host.Clipboard);

        Restart();
        Show<SettingsWindow>();
        Assert.Equal(0.5, Find<Slider>("SettingsWindow/musicSlider").Value, 0.01);
    }

    [Fact]
    public void The_reset_forgets_the_login_and_returns_to_the_title_with_nothing_lost()
    {
        Start();
        // The id is taken before the reset, to show that the same player comes back although the
        // stored login is empty.
        var player = Profile._id;
        Show<SettingsWindow>();
        Tap("SettingsWindow/resetAccountButton");
        Until(() => Sees("LoadingScreenUIWindow"));
        Assert.Equal("", Get<StoredIdentity>().UserIdOrEmpty);
        SetSail();
        Assert.Equal(player, Profile._id);
    }

    [Fact]
    public void The_reset_lets_a_player_with_an_account_sign_in_to_another()
    {
        const string signIn = "LoadingScreenUIWindow/emailLoginGameButton";
        Start();
        Reload();
        var first = SignIn("Mira");
        SetSail();
        Show<SettingsWindow>();

        Reload(() => Tap("SettingsWindow/resetAccountButton"));
        Assert.NotEqual(first, SignIn("Tom"));
        SetSail();

        // Signs in from the title through the page that the tap has just opened, the last in the
        // list, and returns the id once the login button is gone.
        string? SignIn(string name)
        {
            Tap(signIn);
            PortalVisitor.Submit(Server, Host.Browser.Opened[^1], ("name", name));
            UntilBrowserIsBack(() => !Sees(signIn));
            return Get<QuilloraBootstrap>().Sdk.QuilloraId;
        }
    }

    [Fact]
    public void Only_entering_closes_the_age_gate()
    {
        Start();
        Show<AgeVerificationWindow>();
        Keep("age-gate");
        Press(Key.Escape);
        Tap("AgeVerificationWindow/leaveButton");
        Tap("AgeVerificationWindow/termsButton");
        // Just two pages were opened, in this order, so Escape opened none. The gate is still
        // there for the enter button.
        Assert.Equal(["goodbye", "terms-of-service"], Host.Browser.Opened.Select(page => page.ToString().Split('/')[^1]));
        Tap("AgeVerificationWindow/enterButton");
        Assert.False(IsShown<AgeVerificationWindow>());
        Assert.True(Get<PlayerPrefsWrapper>().HasKey(AgeVerificationModule.AgeVerificationWindowPrefsKey));
    }
}
