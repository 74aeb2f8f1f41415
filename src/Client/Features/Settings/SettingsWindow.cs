/*
 * Passes each control on to the service that does the work and keeps no settings itself. The
 * sliders write to the sound manager as they move, and are read back from it at each showing and
 * after muting.
 */
namespace Velmorin.Client.Features;

/// <summary>Volumes, language, the player's id, support, and the way out of this account.</summary>
public sealed partial class SettingsWindow(Player player, SoundManager sound, ISupport support, PlayerPrefsWrapper prefs, QuilloraBootstrap portal,
    IGameReload reload) : UIWindowBase
{
    protected override void OnCreated()
    {
        musicSlider.Changed += sound.SetMusicVolume;
        soundSlider.Changed += sound.SetSFXVolume;
        muteAllButton.SetOnClickAction(MuteOrUnmuteAll);
        copyIdButton.SetOnClickAction(CopyId);
        changeLanguageButton.SetOnClickAction(() => Windows.Show<ChangeLanguageWindow>());
        supportButton.SetOnClickAction(support.OpenSupportRequest);
        resetAccountButton.SetOnClickAction(ResetAccount);
    }

    protected override void PrepareForShow()
    {
        idText.Text = player.Profile.PlayerRedeem;
        ShowVolumes();
    }

    void ShowVolumes()
    {
        // Set silently, so that showing a volume doesn't raise Changed and send the value back to
        // the sound manager.
        musicSlider.SetSilently(sound.GetMusicVolume01());
        soundSlider.SetSilently(sound.GetSFXVolume01());
    }

    void MuteOrUnmuteAll()
    {
        sound.MuteOrUnmuteAll();
        // Muting changes the volumes behind the sliders, so they have to be read again.
        ShowVolumes();
    }

    Task CopyId()
    {
        Game.Host.Clipboard = player.Profile.PlayerRedeem;
        return Windows.Show(new InfoWindow.ShowData(Localization.GetTranslation("#id_copied_to_clipboard")));
    }

    void ResetAccount()
    {
        prefs.DeleteKey(StoredIdentity.LoginIdKey);
        prefs.DeleteKey(StoredIdentity.UserIdKey);
        portal.SignOut();
        // The deleted ids and the sign-out come first and are saved before the reload, which
        // should start without the old identity.
        prefs.Save();
        reload.ReloadGame();
    }
}
