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
    public static string ScreenName => "Personalize_New";

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtPrivacyTitle"), canClose: false).About;
        column.Text(Texts.Get("txtPrivacyText"), Ink.Heading);
        _ = new LinkButton(column, "txtPrivacyPolicy", "PrivacyPolicyConsent");
        _ = new TextButton(column, ButtonLook.Green, Texts.Get("txtAgree"), YesIAgreePressed, TextButton.Main)
        { BlockTime = 1 };
    }

    private void YesIAgreePressed()
    {
        AppPreferences.PersionalizeEnabled.Value = 1;
        Consent.Instance.UserAgeFetched();
        Close();
    }
}
