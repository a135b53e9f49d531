using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Creator;

/// <summary>The small selector: it leaves the form as it is, and plays only when told to.</summary>
public sealed class GUIDisplay : LevelSelector, INamedWindow
{
    public new static string ScreenName => "GUIDisplay";

    protected override bool IsFull => false;
}
