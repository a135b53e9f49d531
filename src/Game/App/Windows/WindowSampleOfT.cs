namespace Marrowbloom.Game.App.Windows;

/// <summary>A sample of a window that is told something by whoever opens it.</summary>
/// <param name="ScreenName">The window's name.</param>
/// <param name="Fill">Fills the window in before it is built.</param>
/// <param name="Stage">What lies below it.</param>
public sealed record WindowSample<T>(string ScreenName, Action<T> Fill, SampleStage Stage = SampleStage.Map)
    : WindowSample(ScreenName, Stage)
    where T : Window
{
    internal override void Prepare(Window window) => Fill((T)window);
}
