using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Store.Gifts;

/// <summary>The box with free coins that waits for a new player on level 4.</summary>
internal static class FreeGiftBox
{
    private const int Level = 4;

    private static bool IsPromised => ProfilePreferences.FreeCoinsGiven.Value <= 1 && ProfilePreferences.IsNewUser.IsSet
        && UserProfile.LastUnlokedLevel <= Level && UserProfile.IsMainMap
        && !Grants.WasGivenElsewhere(FreeGiftRewardPopup.GrantKind, FreeGiftRewardPopup.GrantId);

    /// <summary>It stands on its level from when it was announced until it is open.</summary>
    public static void Put(MapSection section)
    {
        if (!section.Has(Level) || !IsPromised || ProfilePreferences.FreeCoinsGiven.Value == 0)
            return;
        var box = new UiImage(section.On(Level), "ui/gift")
        { Size = new(74), Pivot = new(0.5f, 0.1f), Position = new(0, 26) };
        box.TurnTo(4, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }

    public static void Announce(EpisodeScreen map)
    {
        if (!IsPromised || ProfilePreferences.FreeCoinsGiven.Value > 0)
            return;
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        map.Host.Sound.Play("FreeCoinBoxSound");
        MapPlaces.Instance.Redraw();
    }

    public static IEnumerator<Wait> OpenIfReached(EpisodeScreen map)
    {
        if (!IsPromised || UserProfile.LastUnlokedLevel != Level)
            yield break;
        var input = InputController.DisableInput(map);
        try
        {
            yield return OtherDevices.Instance.ToTell();
        }
        finally
        {
            input.Stop(); // a sync that brings further levels ends this arrival
        }

        if (!IsPromised)
        {
            MapPlaces.Instance.Redraw();
            yield break;
        }

        var gift = StackManager.Instance.SpawnUIScreen<FreeGiftRewardPopup>()!;
        MapPlaces.Instance.Redraw(); // it is in the window now
        yield return gift.Closed;
    }
}
