using System.Globalization;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.Gifts.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Inbox;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Game.Store.Gifts;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Prize.Windows;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>Enters each gift and prize when it has been won, under a name that it has only once.</summary>
internal sealed class Winnings
{
    private const int WelcomeCoins = 20;
    private const int CoinsForConnecting = 15;

    private static readonly Goods[] DailyBox =
        [Goods.Coins(10), Goods.Endless(0.5), .. new[] { 1, 2, 3, 4, 6, 7, 8 }.Select(id => Goods.Power(id, 1))];

    private readonly Computer _computer;
    private readonly Ledger _ledger;
    private (Window Window, double Hours, DateTime Since)? _shown;
    private double _hoursInGift;
    private DateTime _dayOfBoxes;
    private DailyRewards? _openedBox;
    private bool _isConnected;

    // the last gift that each player has won
    private readonly Dictionary<string, string> _gifts = [];

    // the first of several taps may have done nothing
    private double _tappedInbox;

    public Winnings(Computer computer, Hand hand, Ledger ledger)
    {
        (_computer, _ledger) = (computer, ledger);
        hand.Tapping += OnTap;
        computer.Started += () =>
        {
            (_shown, _openedBox, _isConnected) = (null, null, SocialIdentity.IsKnown);
            StackManager.Instance.Opened.Connect(computer.Host.Root, OnOpened);
        };
    }

    private GameClock Clock => _computer.Host.Clock;

    // players who take turns have each their own
    private string Whose => _ledger.Player;

    public void Look()
    {
        if (LevelGiftEventController.Instance.WonGift is { } gift)
            WinGift($"{Whose}{GiftPreferences.CompleteTime.Value} {gift.GiftType}", gift.Rewards);
        LookAtShown();
        var online = GameOnController.Instance;
        foreach (var (id, prize) in online.Awarded)
            WinOnline(id, prize);
        LookAtChests();
        if (SocialIdentity.IsKnown && !_isConnected)
            _ledger.Enter(new("coins for connecting", Goods.Coins(CoinsForConnecting)) { Once = "", IsOwed = IsNew });
        _isConnected = SocialIdentity.IsKnown;

        // an account that has a player already brings none, nor one that a sync has named
        static bool IsNew() =>
            !FriendsPreferences.PlayerStatus.Value && FriendsPreferences.IsFirstTimeLoggedIn.Value;
    }

    // of several whose levels were passed on another device the last one is kept
    private void WinGift(string which, IEnumerable<RewardDetails> rewards)
    {
        var player = Whose;
        (_gifts[player], _hoursInGift) = (which, Goods.Of(rewards).EndlessHours);
        _ledger.Enter(new("level gift", Goods.Of(rewards))
        {
            Once = which,
            Lasts = true,
            IsOwed = () => _gifts[player] == which,
        });
    }

    // endless lives run from the moment on in which the player has closed the window that shows them
    private void LookAtShown()
    {
        if (_shown is not { } shown)
            return;
        if (shown.Window is WinnerWindow { IsClaimed: false })
            _shown = shown with { Since = Clock.Utc };
        if (shown.Window.IsOpen)
            return;
        var hours = Math.Clamp((Clock.Utc - _shown.Value.Since).TotalHours, 0, shown.Hours);
        _shown = null;
        if (hours > 0)
            _ledger.Enter(new("time of the show", Goods.Endless(hours)) { IsOwed = static () => false });
    }

    // with the clock set back the tournament runs again, or is still to come: the prize waits for its end
    private void WinOnline(string id, PrizeDetails prize)
    {
        var decided = Clock.Utc;
        _ledger.Enter(new("tournament prize", Goods.Of(prize.Rewards))
        {
            Once = id,
            Lasts = true,
            MayChange = true,
            IsOwed = () => Clock.Utc >= decided,
        });
    }

    // A chest stands on its event's map: it is owed to whoever is shown it open.
    private void LookAtChests()
    {
        var tournament = LevelTournamentManager.Instance;
        if (TournamentManager.Instance.IsComplete && tournament.CurrentTournamentDetails is { } run)
        {
            var which = $"{TournamentPreferences.Status.Value} {LevelTournamentManager.RepeatModeCount}";
            Chest("tournament chest", which, run.Rewards);
        }
        if (_computer.Host.Find<SpecialEvent>() is { IsSpecialEpisode: true } special
            && UserProfile.GetLevelData(special.LastLevel, special.Theme) is { LevelScore: > 0 })
            Chest("special chest", special.Theme, SpecialEvent.RewardsList);

        void Chest(string what, string which, IEnumerable<RewardDetails> rewards) =>
            _ledger.Enter(new(what, Goods.Of(rewards))
            {
                Once = Whose + which,
                IsOver = static () => StackManager.Instance.Find<EventCompleted>() is not null,
            });
    }

    // it comes as it leaves the inbox, if the cloud says that no other device has had it
    private void ExpectLife(string requestId)
    {
        var me = FacebookManager.Me;
        _ledger.Enter(new("life from a friend", Goods.Life(1))
        {
            Once = requestId,
            IsOver = () => IsGone() || (Clock.Game > _tappedInbox + 0.2 && !IsAsked()),
            IsOwed = () => IsGone() && IsMarked() && FacebookManager.Me == me && _ledger.Shared is null,
        });

        bool IsGone() => FacebookManager.Requests.Received.All(request => request.RequestId != requestId);

        // a list whose pages were read while others left it may lack one until the next reading
        bool IsMarked() => Grants.WasGiven(AppRequests.GrantKind, requestId)
            || Grants.WasGivenElsewhere(AppRequests.GrantKind, requestId);
        bool IsAsked() => UserProfile.File.Claims.Contains(UserFile.MarkOf(AppRequests.GrantKind, requestId));
    }

    private void OnOpened(Window window)
    {
        double? hours = window switch
        {
            LevelGiftEventWinner => _hoursInGift,
            EventCompleted chest => Goods.Of(chest.Rewards).EndlessHours,
            WinnerWindow prize => Goods.Of(prize.Rewards).EndlessHours,
            _ => null,
        };
        if (hours is { } shown)
            _shown = (window, shown, Clock.Utc);
        if (window is DailyRewards)
            _dayOfBoxes = Clock.Local.Date;
        if (window is FreeGiftRewardPopup)
            _ledger.Enter(new("welcome gift", Goods.Coins(WelcomeCoins)) { Once = Whose });
        foreach (var (id, prize) in window is GameOnClaimPrizesScreen ? GameOnController.Instance.Unclaimed : [])
            WinOnline(id, prize);
    }

    private void OnTap(GameObject button)
    {
        if (button is TextButton && Window.Of(button) is FacebookInbox)
        {
            _tappedInbox = Clock.Game;
            foreach (var life in FacebookManager.Requests.Received.Where(life => life.Kind == RequestKind.SendLife))
                ExpectLife(life.RequestId);
        }
        else if (Window.Of(button) is DailyRewards { IsOpen: true } window && window != _openedBox
            && button.Name.StartsWith("icons/daily", StringComparison.Ordinal))
        {
            // a press that is let go while the gate shuts opens nothing
            button.Get<TapArea>()!.Clicked.Connect(button, () =>
            {
                _openedBox = window;
                ExpectBox(window);
            });
        }
    }

    // it is that of the day on which the boxes came, however late it is opened
    private void ExpectBox(DailyRewards window)
    {
        _ledger.Enter(new("daily box", DailyBox)
        {
            Once = _dayOfBoxes.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            IsOver = () => !window.IsOpen,
            // the other device may have had it
            IsOwed = static () => !DailyRewardManager.Instance.IsTakenElsewhere,
        });
    }
}
