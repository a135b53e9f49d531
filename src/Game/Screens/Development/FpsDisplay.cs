using System.Globalization;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Development;

/// <summary>Writes twice a second how many frames a second there were.</summary>
internal sealed class FpsDisplay(UiText label) : Component
{
    private const double UpdateInterval = 0.5;

    private double _since;
    private int _frames;

    protected override bool WantsFrames => true;

    protected override void OnShow() => (_since, _frames) = (Host.Clock.Uptime, 0);

    // real seconds: the game's own clock cuts a slow frame short
    protected override void OnFrame(double seconds)
    {
        _frames++;
        var passed = Host.Clock.Uptime - _since;
        if (passed < UpdateInterval)
            return;
        label.Text = string.Create(CultureInfo.InvariantCulture, $"FrameRate = {_frames / passed:F2}");
        (_since, _frames) = (Host.Clock.Uptime, 0);
    }
}
