using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens;

/// <summary>What the areas add to the menu, the settings and the windows around a level.</summary>
public sealed class WindowPlaces : Singleton<WindowPlaces>
{
    /// <summary>At the foot of the main menu, in cells of 350 by 100.</summary>
    public Place<Addition> MenuButtons { get; } = new();

    /// <summary>Rows of the settings, each one part as wide as <see cref="Panel.ContentWidth"/> at most.</summary>
    public Place<Addition> SettingsRows { get; } = new();

    /// <summary>
    /// Stands on the plain picture between two screens, in place of Marlo and his tip. The first shown counts.
    /// </summary>
    public Place<Addition> LoadingPicture { get; } = new();

    /// <summary>Goes before that, and is given the time to be seen: something that was just won.</summary>
    public Place<Addition> LoadingNews { get; } = new();

    /// <summary>The booster screen. Buttons are round, 104 wide, and stand beside Play.</summary>
    public SheetPlaces Booster { get; } = new();

    /// <summary>The result of a won level. Buttons are round, 104 wide, and stand beside Next.</summary>
    public SheetPlaces Won { get; } = new();

    /// <summary>The result of a lost level. Buttons are round, 104 wide, and stand beside Try again.</summary>
    public SheetPlaces Lost { get; } = new();

    /// <summary>The offer to go on. Buttons are rows of 460 by 104 below the others.</summary>
    public SheetPlaces Offer { get; } = new();

    /// <summary>Rows of 460 by 104 in the offer, between its coins and its wheel.</summary>
    public Place<Addition> OtherWaysToGoOn { get; } = new();

    /// <summary>The lives. Buttons are rows above the main one.</summary>
    public SheetPlaces Lives { get; } = new();

    /// <summary>
    /// A row that the offer and the question before quitting show in place of the goals. The first shown counts.
    /// </summary>
    public Place<Addition> InPlaceOfGoals { get; } = new();
}
