using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Map.Arrival;

/// <summary>The box with free coins that waits for a new player on level 4.</summary>
internal sealed class FreeGiftBox : UiRect
{
    private const int Level = 4;

    public FreeGiftBox(EpisodeScrollManager scroll)
        : base(scroll.LevelContainer)
    {
        IsOn = false;
        Anchor = At.BottomLeft;
        Position = scroll.Map.PlaceOf(Level) + new Vector2(0, 26);
        var box = new UiImage(this, "ui/gift") { Size = new(74), Pivot = new(0.5f, 0.1f) };
        box.TurnTo(4, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }

    /// <summary>The player has come to the level and may open the box.</summary>
    public bool IsReached => IsPromised && UserProfile.LastUnlokedLevel == Level;

    private static bool IsPromised => ProfilePreferences.FreeCoinsGiven.Value <= 1 && ProfilePreferences.IsNewUser.IsSet;

    /// <summary>Shows the box where it waits, and takes it away when it is open.</summary>
    public void Show()
    {
        IsOn = IsPromised && UserProfile.LastUnlokedLevel <= Level;
        if (!IsOn || ProfilePreferences.FreeCoinsGiven.Value > 0)
            return;
        ProfilePreferences.FreeCoinsGiven.Value = 1;
        Host.Sound.Play("FreeCoinBoxSound");
    }
}
