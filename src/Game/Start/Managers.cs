using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Services;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Loading;

namespace Marrowbloom.Game.Start;

/// <summary>All managers of the game in the order in which they are made: each may use those above it.</summary>
public static class Managers
{
    /// <summary>Makes the managers on an object that lives as long as the game.</summary>
    public static GameObject Make(GameHost host, KeyManager? keys = null)
    {
        var owner = new GameObject(host.Root, "Managers");
        owner.Add(keys ?? KeyManager.Read(host.Assets));
        owner.Add<RemoteConfig>();
        owner.Add<Constants>();
        owner.Add<IpAddressManager>();
        owner.Add<CampaignManager>();
        owner.Add<LocaleManager>();
        owner.Add<AudioManager>();
        owner.Add<UIAudioController>();
        owner.Add<UserProfile>();
        owner.Add<SessionManager>();
        owner.Add<LifeController>();
        owner.Add<LevelDifficultiesGetter>();
        owner.Add<Consent>();
        owner.Add<RewardedVideos>();
        owner.Add<EventStakes>();
        owner.Add(new GameUIController(new LoadingScreen(), new LoadingHint()));
        var stack = owner.Add(new StackManager { FollowUp = ClosedWindows.FollowUp });
        WindowList.Register(stack);
        owner.Add(new MapPopups { Checks = MapChecks.Rows });
        return owner;
    }
}
