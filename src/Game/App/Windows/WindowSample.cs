namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// A window as players meet it, for the workbench's pictures and for the tests that measure every window. An area lists
/// its own in <see cref="Area.Samples"/>; a window without one is opened over the map as it is.
/// </summary>
/// <param name="ScreenName">The window's name.</param>
/// <param name="Stage">What lies below it.</param>
public record WindowSample(string ScreenName, SampleStage Stage = SampleStage.Map)
{
    /// <summary>Tells several samples of one window apart, as in "empty" or "won".</summary>
    public string Look { get; init; } = "";

    /// <summary>The level that the player has come to.</summary>
    public int Reached { get; init; } = 24;

    /// <summary>Puts what the window reads into the profile and the managers. The stage stands by then.</summary>
    public Action? Before { get; init; }

    /// <summary>Seconds after which all of it is there.</summary>
    public double Seconds { get; init; } = 2;

    /// <summary>What the workbench calls it.</summary>
    public string Name => Look.Length == 0 ? ScreenName : $"{ScreenName}:{Look}";

    internal virtual void Prepare(Window window)
    {
    }
}
