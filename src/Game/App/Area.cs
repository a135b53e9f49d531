using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.App;

/// <summary>
/// All that one part of the game adds to it, in one file. The start lists the areas and calls each of the four steps on
/// all of them, in the list's order, before it goes on to the next step.
/// </summary>
public abstract class Area
{
    /// <summary>An area that is off adds nothing. Asked once, when the managers of the areas before it stand.</summary>
    public virtual bool IsOn => true;

    /// <summary>Its windows with believable values. Only the workbench and the tests ask.</summary>
    public virtual IEnumerable<WindowSample> Samples => [];

    /// <summary>Makes its managers in their order. Each may use those made before it, also of earlier areas.</summary>
    /// <param name="managers">The object that holds them as long as the game runs.</param>
    public virtual void AddManagers(GameObject managers)
    {
    }

    /// <summary>Registers its windows by their names.</summary>
    public virtual void AddWindows(StackManager stack)
    {
    }

    /// <summary>Fills the places that the areas before it offer: on the map, around a level, in a sync.</summary>
    /// <param name="managers">Owns what the area listens to.</param>
    public virtual void TakePlaces(GameObject managers)
    {
    }

    /// <summary>
    /// Takes up what the last run has left: its files, what was under way. The whole game stands by now. Called again
    /// after a switch of player.
    /// </summary>
    public virtual void Load()
    {
    }
}
