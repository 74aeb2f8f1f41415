/*
 * Connects the buttons of the age question: three open web pages and leave the window as it is,
 * while Enter stores the confirmation and hides it. The texts are translated anew at each showing.
 */
namespace Velmorin.Client.Features;

/// <summary>Asks the player to confirm their age. Only that closes it.</summary>
public sealed partial class AgeVerificationWindow(ApplicationUtils application, IBrowser browser, PlayerPrefsWrapper prefs) : UIWindowBase
{
    /// <summary>
    /// Left empty on purpose, so that a press to close does nothing.
    /// </summary>
    public override void OnClosePress()
    {
    }

    protected override void OnCreated()
    {
        enterButton.SetOnClickAction(Enter);
        leaveButton.SetOnClickAction(() => browser.Open(application.LeaveUrl));
        privacyPolicyButton.SetOnClickAction(() => browser.Open(application.PrivacyPolicyUrl));
        termsButton.SetOnClickAction(() => browser.Open(application.TermsOfServiceUrl));
    }

    protected override void PrepareForShow()
    {
        text.Text = WithLinks("#age_verification_text");
        privacyPolicyText.Text = WithLinks("#age_verification_privacy_policy_btn");
        termsText.Text = WithLinks("#age_verification_terms_btn");

        // Each text gets both addresses in the same order, whether its translation uses them or
        // not.
        string WithLinks(string key) => Localization.GetTranslation(key, application.PrivacyPolicyUrl, application.TermsOfServiceUrl);
    }

    void Enter()
    {
        prefs.SetString(AgeVerificationModule.AgeVerificationWindowPrefsKey, AgeVerificationModule.AgeVerificationWindowPrefsKey);
        HideWindow();
    }
}
