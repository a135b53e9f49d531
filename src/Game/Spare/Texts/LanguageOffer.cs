using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.MainMenu;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>A question of the main menu that nothing makes it ask.</summary>
public static class LanguageOffer
{
    /// <summary>Offers a player with an English device the language of their money, or else of their country.</summary>
    /// <param name="menu">The open main menu.</param>
    /// <param name="currency">The code of the store's currency, if it is known.</param>
    public static void UserLanguageSelection(this MainScene menu, string currency = "")
    {
        var device = menu.Host.Device;
        var suggested = LanguageGuess.GetLanguageFromCurrancyCode(currency)
            ?? LanguageGuess.GetcountryFromAlphaCode(device.Country.ToUpperInvariant());
        if (Locale.OfDevice(device.Language) != Locale.English || suggested is null || !InputController.CanInput)
            return;
        InputController.DisableInputForDelay(2);
        if (StackManager.Instance.PeekScreen() == menu && !menu.WasLeft)
            menu.After(0.3, () => menu.CallLanguagePopUp(suggested));
    }

    private static void CallLanguagePopUp(this MainScene menu, Locale suggested)
    {
        if (!menu.WasLeft)
            StackManager.Instance.Open<LanguageSuggestion>(window => window.Suggested = suggested);
    }
}
