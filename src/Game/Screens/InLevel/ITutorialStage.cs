using Marrowbloom.Board;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>What a tutorial needs of the screen that its level is played on.</summary>
internal interface ITutorialStage
{
    GamePlay Level { get; }

    BoardView Board { get; }

    /// <summary>The whole screen. What lies in it is drawn over the level and below windows.</summary>
    UiRect Screen { get; }

    DisplayShape Shape { get; }

    /// <summary>The screen in the board's units, in which a cell is 1 wide.</summary>
    GameObject Front { get; }

    /// <summary>Draws the board and its garden as a block of this order, for as long as the owner shows.</summary>
    void Lower(int order, WorkOwner owner);

    void HidePowerPanel();

    /// <summary>Brings the power panel in.</summary>
    /// <param name="only">The one power that can be pressed; none: all of them.</param>
    void ShowPowerPanel(PanelPower? only = null);

    /// <summary>Where the panel has a power's button.</summary>
    UiRect ButtonOf(PanelPower power);
}
