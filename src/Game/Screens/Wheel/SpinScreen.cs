using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>
/// The wheel of extra moves. What it gives is drawn before it turns; the player's tap only ends the turning. Left
/// without a spin, it leads back to the offer.
/// </summary>
public sealed partial class SpinScreen : Window, INamedWindow
{
    // degrees
    private const float Segment = 45;
    private const float WindUp = 90;
    private const float Speed = 180;
    private const float BrakeWidth = 20;

    // where the wheel may begin to slow down, how far it then turns besides the way to its segment, and how much longer
    private static readonly (float From, float Way, int Longer)[] Brakes =
        [(0, 375, 2), (90, 105, -1), (180, 195, 0), (270, 285, 1)];

    private readonly LevelFlow? _level = LevelFlow.Running;
    private readonly bool _isFreeSpin = SpinTimer.Left == TimeSpan.Zero;
    private Tween? _turning;
    private GateHold? _hold;
    private float _angle;
    private bool _isTurning;
    private bool _isSpinStop;

    public SpinScreen()
    {
        Result = WheelPrizes.Draw(Host.Effects, _isFreeSpin);
        Motion.BackdropAlpha = 0.88f; // its text stands right on it
    }

    public static string ScreenName => "SpinScreen";

    /// <summary>The segment below the pointer, from 0.</summary>
    internal int Shown => (int)MathF.Round(-_angle / Segment) % WheelPrizes.Moves.Count;

    /// <summary>The segment that was drawn.</summary>
    internal int Result { get; }

    public override bool OnBackButton() => !_isSpinStop;

    protected override void OnOpening()
    {
        ShowBoard(false);
        After(0.5, OnStartSpin);
    }

    protected override void OnClosed() => ShowBoard(true);

    // after a spin, and for the shop, it is taken away and not closed
    protected internal override void FollowUp() => _level?.OpenRescueScreen();

    private void ShowBoard(bool isShown) => _level?.Level.Object.FadeTo(isShown ? 1 : 0, 0.3);

    private void OnStartSpin() => _turning = Count(0, -WindUp, 1.5, Turn).SetEase(Ease.InQuad).OnEnd(() =>
    {
        const double ages = 3600;
        _turning = Count(_angle, _angle - Speed * ages, ages, Turn).SetEase(Ease.Linear).OnStep(Brake);
        After(1, () =>
        {
            _isTurning = true;
            ShowStop();
        });
    });

    private void OnStopButtonPressed()
    {
        if (_isSpinStop)
            return;
        var price = RemoteConfig.Instance.SpinPurchaseCoin;
        if (!_isFreeSpin && !UserProfile.DeductCoins(price, shouldUpdateAWS: true))
        {
            _level?.OpenCoinShop(this, ScreenName, _level.OpenSpinScreen);
            return;
        }

        if (!_isFreeSpin)
            Analytics.LogVirtualCurrencySpent("Spin", price);
        _isSpinStop = true;
        _hold = InputController.DisableInput(this);
        ShowStop();
    }

    /// <summary>Once the player has stopped it, the wheel turns on to the next place from where it can slow down.</summary>
    private void Brake()
    {
        if (!_isSpinStop)
            return;
        var place = (_angle % 360 + 360) % 360;
        foreach (var (from, way, longer) in Brakes)
        {
            if (place <= from || place >= from + BrakeWidth)
                continue;
            _turning?.Stop();
            var rest = Result == 0 ? 360 : Result * Segment;
            _turning = Count(_angle, _angle - way - rest, rest / 90 + 4 + longer, Turn).SetEase(Ease.OutCubic)
                .OnEnd(OpenRewardScreen);
        }
    }

    private void OpenRewardScreen()
    {
        _hold?.Stop();
        ScreenPreferences.FisrtSpin.Value = true;
        if (_isFreeSpin)
            SpinTimer.StartSpinTimer();
        StackManager.Instance.Take(this); // its words would shine through
        StackManager.Instance.SpawnUIScreen<SpinReward>(window => window.Moves = WheelPrizes.Moves[Result]);
    }
}
