using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Privacy;

/// <summary>
/// Asks for consent where the age is known or isn't asked. Closed without an answer, it comes back at the next start.
/// </summary>
public sealed class PersonalizeScreen : Window
{
    public const string ScreenName = "Personalize_New";

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 560), Texts.Get("txtPrivacyTitle"), canClose: false);
        new Label(panel, Texts.Get("txtPrivacyText"), Ink.Heading, new(Panel.ContentWidth, 230), isLong: true)
            .Place(At.Top, 0, -215);
        new LinkButton(panel, "txtPrivacyPolicy", "PrivacyPolicyConsent").Place(At.Bottom, 0, 200);
        var agree = new TextButton(panel, ButtonLook.Green, Texts.Get("txtAgree"), YesIAgreePressed, TextButton.Main)
        { BlockTime = 1 };
        agree.Place(At.Bottom, 0, Panel.MainButtonHeight);
    }

    private void YesIAgreePressed()
    {
        AppPreferences.PersionalizeEnabled.Value = 1;
        Consent.Instance.UserAgeFetched();
        Close();
    }
}
