using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.Rescue;

/// <summary>
/// Offers more moves when they have run out: for coins, for a video, or from the wheel. It ends in one of these, or the
/// level is lost. Who comes back from a detour gets a new offer at the same price.
/// </summary>
public sealed partial class RescueScreenNew : Window, INamedWindow
{
    /// <summary>What it is called while it is open.</summary>
    public const string OpenName = "Rescue";

    private const int FirstPrice = 12;
    private const int PriceRise = 3;
    private const int MostRises = 6;
    private const int MovesForCoins = 5;

    // with this much left to do it was not close, and the goals aren't shown
    private const int Much = 6;

    // whoever wanted to pause in the last move may press the back key once more
    private const double MayRefuseAfter = 0.9;

    private readonly LevelFlow? _level = LevelFlow.Running;

    // as the offer began: who has paid still sees it for a moment, at the price that they paid
    private readonly int? _continues = LevelFlow.Running?.Level.Continues;

    private readonly bool _isOutOfMoves = LevelFlow.Running is null or { IsOutOfMoves: true };

    private readonly Stakes _stakes;
    private int _stakesGone;

    public RescueScreenNew() => _stakes = _level is null ? Stakes.None : EventStakes.Instance.Of(_level.Level);

    public static string ScreenName => "NewRescue-Objective";

    /// <summary>The player has gone on or given up.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>The player has not gone on in this level before.</summary>
    public bool IsFirst => _continues == 0;

    protected override bool RestsWhenHidden => true;

    /// <summary>Each continue in a level makes the next one dearer.</summary>
    private int CoinsToRescue => FirstPrice + PriceRise * Math.Min(_continues ?? 0, MostRises);

    private int ObjectivesLeft => _level?.Level.Goals.Remaining().Sum() ?? 0;

    /// <summary>The back key refuses without a farewell, but not before the offer was seen.</summary>
    public override bool OnBackButton()
    {
        if (IsDecided || Host.Clock.Game < StackManager.Instance.ChangedAt + MayRefuseAfter)
            return false;
        IsDecided = true;
        _level?.GiveUp();
        return true;
    }

    public override void OnCloseButtonPressed() => Refuse();

    /// <summary>Ends the offer with moves that were earned otherwise. False if it has ended already.</summary>
    /// <param name="moves">How many.</param>
    /// <param name="delay">Seconds until they begin to fly in.</param>
    public bool GoOnForFree(int moves, double delay)
    {
        if (IsDecided || !IsOpen || _level is null)
            return false;
        IsDecided = true;
        _level.GoOn(moves, delay, isGift: true);
        Close();
        return true;
    }

    /// <summary>Another window takes its place and brings a new offer, unless it ends the matter.</summary>
    public void LeaveFor(string screen)
    {
        StackManager.Instance.Take(this);
        StackManager.Instance.SpawnUIScreen(screen);
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(0.5);
        Host.Sound.Play("EnableSound");
    }

    private void OnPlayOnButtonPress()
    {
        if (IsDecided || _level is not { } level)
            return;
        if (!UserProfile.DeductCoins(CoinsToRescue, shouldUpdateAWS: true))
        {
            level.OpenCoinShop(this, OpenName, level.OpenRescueScreen);
            return;
        }

        IsDecided = true;
        Analytics.LogVirtualCurrencySpent("Rescue", CoinsToRescue);
        if (++ScreenPreferences.RescueUsingGems.Value > 2)
            Analytics.SetUserProperty("RescueUser", ">2");
        level.GoOn(MovesForCoins, delay: 1.2);
        After(0.5, Close);
    }

    private void OnSpinButtonPress() => LeaveFor(SpinScreen.ScreenName);

    private static void OnSpinHelpButtonClick() => StackManager.Instance.SpawnUIScreen<SpinHelp>();

    private void OnMinimizeButtonPress() => LeaveFor(RescueMinimize.ScreenName);

    private void Refuse()
    {
        if (IsDecided)
            return;
        IsDecided = true;
        InputController.DisableInputForDelay(2);
        Run(OnCloseOnFail());
    }

    /// <summary>First what is lost with the level goes up in smoke.</summary>
    private IEnumerator<Wait> OnCloseOnFail()
    {
        if (_stakes.AreLost)
        {
            while (_stakesGone < _stakes.Pictures.Count)
            {
                var stake = _stakePictures[_stakesGone++]; // a rebuild replaces them
                Host.Sound.Play("icon_Puff_Sound");
                stake.ScaleTo(1.3f, 0.15);
                stake.FadeTo(0, 0.15);
                yield return Wait.Seconds(0.15);
            }

            yield return Wait.Seconds(1);
        }

        Close();
        _level?.GiveUp();
    }
}
