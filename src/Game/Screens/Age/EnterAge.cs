using System.Globalization;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Age;

/// <summary>
/// Asks for the player's age before anything that needs consent may begin. Only an age that was typed counts, and only
/// OK closes the window.
/// </summary>
public sealed partial class EnterAge : Window, INamedWindow
{
    private const int MostDigits = 3;

    private string _userAge = "";

    public static string ScreenName => "User-Age";

    public override bool OnBackButton() => false;

    protected override void OnShown() => Listen(Host.Input.Typed, KeysPressed);

    // a keyboard is quicker than the keys on the screen
    private void KeysPressed(string typed)
    {
        foreach (var key in typed)
        {
            // Japanese and Persian keyboards write digits of their own
            if (CharUnicodeInfo.GetDecimalDigitValue(key) is >= 0 and var digit)
                NumberPressed(digit);
            else if (key == '\b')
                Show(_userAge.Length > 0 ? _userAge[..^1] : "");
            else if (key == '\n' && _userAge.Length > 0 && IsOpen)
                OKPressed();
        }
    }

    private void NumberPressed(int digit)
    {
        if (_userAge.Length == MostDigits || (digit == 0 && _userAge.Length == 0))
            return;
        Show(_userAge + digit.ToString(CultureInfo.InvariantCulture));
    }

    private void CancelPressed() => Show("");

    private void Show(string age)
    {
        _userAge = age;
        ShowAge();
    }

    private void OKPressed()
    {
        AppPreferences.UserAge.Value = int.Parse(_userAge, CultureInfo.InvariantCulture);
        AppPreferences.PersionalizeEnabled.Value = true;
        Consent.Instance.UserAgeFetched();
        Close();
    }
}
