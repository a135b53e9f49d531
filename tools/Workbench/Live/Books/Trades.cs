using Marrowbloom.Board;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Screens.Wheel;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Adverts.Videos;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Services.Local.HouseAdverts;
using Marrowbloom.Services.Local.Till;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// Enters what the player's own doing makes due: levels begun and won, prices tapped as they stood on the button,
/// powers used, videos watched and purchases as the till showed them.
/// </summary>
internal sealed class Trades
{
    private const int CoinsForVideo = 5;
    private const int FullLives = 5;

    // a button acts when it has been seen to go down
    private const double TapTime = 0.2;
    private const double SlowestReply = 30;

    private static readonly int[] Boosters = [6, 7, 8];
    private static readonly PanelPower[] PanelPowers =
        [PanelPower.Hammer, PanelPower.HorizontalRocket, PanelPower.Shuffle, PanelPower.VerticalRocket];

    private readonly Computer _computer;
    private readonly Ledger _ledger;
    private readonly Diary _diary;

    // what may be given back, with what it has cost
    private readonly Dictionary<int, int> _boughtBoosters = [];

    private GamePlayUI? _screen;
    private bool _hasResult;
    private double? _bonusBegan;
    private bool _isBonusOver;
    private int _continuesEarned;
    private Window? _videoAskedIn;

    // a late advert may be overtaken by the next, which was asked for elsewhere
    private readonly List<(double At, Window? Asker, bool IsHeard)> _adverts = [];
    private bool _wasEndless;
    private int _lives;

    public Trades(Computer computer, Hand hand, Ledger ledger, Diary diary)
    {
        (_computer, _ledger, _diary) = (computer, ledger, diary);
        hand.Tapping += OnTap;
        computer.Started += () =>
        {
            _screen = null;
            _adverts.Clear();
            StackManager.Instance.Opened.Connect(computer.Host.Root, OnOpened);
        };
    }

    /// <summary>A level is won, and its end bonus begins.</summary>
    public event Action? Won;

    /// <summary>The game has asked for an advert, for the player or of its own accord.</summary>
    /// <param name="seconds">Until it stands.</param>
    /// <param name="isHeard">Whether the game will be told how it ends.</param>
    public void AwaitAdvert(double seconds, bool isHeard) =>
        _adverts.Add((_computer.Host.Clock.Game + seconds, _videoAskedIn, isHeard));

    public void Look()
    {
        (_wasEndless, _lives) = (LifeController.Instance.IsInfiniteTimer, LifeController.Instance.LivesCount);
        if (_screen is not { Level: { } level })
            return;
        LookAtBonus(level);
        if (_screen.IsOpen && !_hasResult)
            return;
        if (level.Continues > _continuesEarned)
            throw new BrokenRule("books", $"level {level.Number} went on without coins, a video or the wheel");

        var isWon = level.Outcome == LevelOutcome.Won;
        _diary.Count(isWon ? "levels won" : "levels lost", $"{level.Number}, score {level.Score.LevelScore}");
        _screen = null;
    }

    // the life comes back with the win; endless ones from a chest don't run out while the bonus does
    private void LookAtBonus(GamePlay level)
    {
        var now = _computer.Host.Clock.Game;
        if (level.AskedOnce && _bonusBegan is null)
        {
            _bonusBegan = now;
            _ledger.Enter(new("life back", Goods.Life(1)));
            Won?.Invoke();
        }

        if (level.Outcome != LevelOutcome.Won || _isBonusOver)
            return;
        _isBonusOver = true;
        _ledger.Enter(new("time of the bonus", Goods.Endless((now - _bonusBegan!.Value) / 3600))
        { IsOwed = static () => false });
    }

    private void OnOpened(Window window)
    {
        switch (window)
        {
            case GamePlayUI { Level: { } level } screen:
                Begin(screen, level);
                break;
            case LevelComplete or LevelTournament10_LevelComplete:
                _hasResult = true;
                break;
            case BoostScreen:
                _boughtBoosters.Clear();
                break;
            case SpinReward:
                _continuesEarned++;
                break;
            case TillWindow { Goods: { } product } till:
                till.Ended += isBought => OnTillClosed(product, isBought);
                break;
            case TipWindow { Kind: AdKind.Rewarded } video:
                var (_, asker, isHeard) = TakeAdvert();
                if (isHeard)
                    video.Ended += end => OnVideoEnded(asker, end);
                break;
        }
    }

    private void Begin(GamePlayUI screen, GamePlay level)
    {
        (_screen, _hasResult, _bonusBegan, _isBonusOver, _continuesEarned) = (screen, false, null, false, 0);
        if (_lives == 0 && level.Number > 1)
            throw new BrokenRule("books", $"level {level.Number} began without a life");
        if (!_wasEndless)
            _ledger.Enter(new("level begun", Goods.Life(-1)));
        foreach (var booster in screen.Boosters.Where(booster => booster.IsUsed))
        {
            _ledger.Enter(new("booster used", Goods.Power((int)booster.Power, -1))
            {
                IsOver = () => !screen.IsOpen,
                IsOwed = () => level is { MovesMade: > 8, MoveCount: not null },
            });
        }
    }

    private void OnTillClosed(SkuData product, bool isBought)
    {
        if (isBought)
            _ledger.Enter(new("purchase", Goods.Of(product)) { Lasts = true });
    }

    // those that were refused are never taken, so the one whose time has come is it
    private (double At, Window? Asker, bool IsHeard) TakeAdvert()
    {
        var now = _computer.Host.Clock.Game;
        if (_adverts.Count == 0)
            return (now, _videoAskedIn, true);
        var advert = _adverts.MinBy(advert => Math.Abs(advert.At - now));
        _adverts.Remove(advert);
        return advert;
    }

    private void OnVideoEnded(Window? asker, AdEnd end)
    {
        if (end != AdEnd.Completed)
            return;
        _diary.Count("videos", $"{asker?.Name}");
        // a late one may find the level or the offer gone that it was for
        if (asker is BoostScreen or RescueScreenNew)
            _ledger.Enter(new("booster for a late video", [.. Boosters.Select(id => Goods.Power(id, 1))])
            {
                IsOver = After(SlowestReply),
                IsOwed = static () => false,
            });
        if (asker is RescueScreenNew)
            _continuesEarned++;
        else if (asker is EpisodeScreen)
            _ledger.Enter(new("coins for a video", Goods.Coins(CoinsForVideo)) { IsOver = After(SlowestReply) });
        else if (asker is LifeScreen)
            ExpectLife(After(SlowestReply));
    }

    // one that finds the lives full changes nothing, and so can't be seen to come
    private void ExpectLife(Func<bool> isLate)
    {
        var wereFull = false;
        _ledger.Enter(new("life for a video", Goods.Life(1)) { IsOver = IsOver, IsOwed = () => !wereFull });

        bool IsOver()
        {
            wereFull |= _lives == FullLives;
            return isLate();
        }
    }

    private void OnTap(GameObject button)
    {
        var window = Window.Of(button);
        if (button is VideoButton or TextButton { Icon: "icons/video" } && !Admanager.Instance.IsShowing)
            _videoAskedIn = window;
        switch (window, button)
        {
            case (RescueScreenNew, TextButton { Price: > 0 and var price }):
                May("moves bought", Goods.Coins(-price), paid: () => _continuesEarned++);
                break;
            case (SpinScreen, TextButton { Price: > 0 and var price }):
                May("spin bought", Goods.Coins(-price));
                break;
            case (LifeScreen, TextButton { Price: > 0 and var price }):
                May("lives bought", Goods.Coins(-price) + Goods.Life(FullLives));
                break;
            case (PowerPurchaseGameplay { Power: var power }, TextButton { Price: > 0 and var price }):
                var count = PowerPrices.InLevel(power).First(offer => offer.Coins == price).Count;
                May("powers bought", Goods.Coins(-price) + Goods.Power((int)power, count));
                break;
            case (BoostScreen, SlotButton slot):
                OnBooster(Array.Find(Boosters, id => Shows(slot, PowerPictures.Of(id))), slot.Price);
                break;
            case (GamePlayUI { Level: { } level }, SlotButton slot):
                OnPower(level, Array.Find(PanelPowers, power => Shows(slot, PowerPanel.PictureOf(power))));
                break;
        }
    }

    private static bool Shows(SlotButton slot, string picture) => slot.Picture.Sprite?.Name == picture;

    private void OnBooster(int id, int price)
    {
        if (price > 0)
            May("booster bought", Goods.Coins(-price) + Goods.Power(id, 1), paid: () => _boughtBoosters[id] = price);
        else if (_boughtBoosters.TryGetValue(id, out var cost))
            May("booster given back", Goods.Coins(cost) + Goods.Power(id, -1), paid: () => _boughtBoosters.Remove(id));
    }

    private void OnPower(GamePlay level, PanelPower power)
    {
        var powers = level.PanelPowers;
        if (powers.IsPowerInUse || powers.Lent == power)
            return;
        // an armed power costs nothing until it strikes
        _ledger.Enter(new("power used", Goods.Power((int)power, -1))
        {
            IsOver = () => powers.Armed != power,
            IsOwed = () => powers.IsPowerInUse,
        });
    }

    private void May(string what, Goods goods, Action? paid = null) =>
        _ledger.Enter(new(what, goods) { IsOver = After(TapTime), IsOwed = static () => false, Paid = paid });

    private Func<bool> After(double seconds)
    {
        var clock = _computer.Host.Clock;
        var end = clock.Game + seconds;
        return () => clock.Game >= end;
    }
}
