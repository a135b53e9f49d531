using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.App;

/// <summary>What everything else stands on: settings, language, sound, consent and the stack of windows.</summary>
/// <param name="keys">The settings; none: the packaged ones.</param>
internal sealed class AppArea(KeyManager? keys) : Area
{
    public override IEnumerable<WindowSample> Samples => Gateway.SidePorts.Samples;

    public override void AddManagers(GameObject managers)
    {
        managers.Add(keys ?? KeyManager.Read(managers.Host.Assets));
        managers.Add<RemoteConfig>();
        managers.Add<Constants>();
        managers.Add<IpAddressManager>();
        managers.Add<Gateway>();
        managers.Add<Downloads>();
        managers.Add<CampaignManager>();
        managers.Add<LocaleManager>();
        managers.Add<AudioManager>();
        managers.Add<UIAudioController>();
        managers.Add<Consent>();
        managers.Add<StackManager>();
    }

    public override void AddWindows(StackManager stack) => Gateway.SidePorts.AddWindows?.Invoke(stack);
}
