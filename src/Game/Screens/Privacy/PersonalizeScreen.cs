using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Privacy;

/// <summary>
/// Asks for consent where the age is known or isn't asked. Closed without an answer, it comes back at the next start.
/// </summary>
public sealed class PersonalizeScreen : Window, INamedWindow
{
    private const string PolicyAddress = "PrivacyPolicyConsent";

    public static string ScreenName => "Personalize_New";

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtPrivacyTitle"), canClose: false).About;
        var hasPolicy = LinkButton.HasAddress(PolicyAddress);
        column.Text(Texts.Get(hasPolicy ? "txtPrivacyText" : "txt_privacy_data"), Ink.Heading);
        _ = new LinkButton(column, "txtPrivacyPolicy", PolicyAddress);
        _ = new TextButton(column, ButtonLook.Green, Texts.Get("txtAgree"), YesIAgreePressed, TextButton.Main)
        { BlockTime = 1 };
    }

    private void YesIAgreePressed()
    {
        AppPreferences.PersionalizeEnabled.Value = true;
        Consent.Instance.UserAgeFetched();
        Close();
    }
}
