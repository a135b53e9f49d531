using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Store.Daily;

/// <summary>Nine boxes, of which the player opens one. The others then show what else there was.</summary>
public sealed partial class DailyRewards : Window, INamedWindow
{
    private const int Boxes = 9;
    private const double LongestWait = 3;

    private static readonly Preference<int> ShownDailyRewardsHelp = new("ShownDailyRewardsHelp", 0);

    // what each open box shows
    private readonly GameRewardType?[] _shown = new GameRewardType?[Boxes];

    private RewardDetails _reward;
    private int? _chosen;
    private string _tomorrowId = "";
    private bool _hasHand;
    private bool _isOver;
    private bool _wasShared;

    public static string ScreenName => "DailyRewards";

    /// <summary>
    /// Opened as a prize for a level, the box pays ten coins and is not the day's. Nothing opens it so yet.
    /// </summary>
    public bool IsFromLevelComplete { get; set; }

    protected override bool RestsWhenHidden => true;

    /// <summary>Opens one of the boxes, counted from 0. Only the first call counts.</summary>
    internal void OnBoxpressed(int box)
    {
        if (_chosen is not null)
            return;
        _chosen = box;
        _hasHand = false;
        _reward = IsFromLevelComplete ? new(GameRewardType.Coin, 10) : DailyRewardManager.Instance.Draw();
        Run(OpenBox(box));
    }

    protected override void OnOpening()
    {
        _tomorrowId = $"txrDRTomorrow{Host.Effects.Next(1, 3)}";
        PowerUnlocks.UpdatePanelPowers();
        PowerUnlocks.UpdateBoosters(UserProfile.LastUnlokedLevel);
        _hasHand = ShownDailyRewardsHelp.Value == 0;
        ShownDailyRewardsHelp.Value = 1;
        Host.Sound.Play("bagZoom");
    }

    // the player may leave the window open, and take the day's box on another device
    protected override void OnShown() => Listen(DailyRewardManager.Instance.Heard, () =>
    {
        if (_chosen is null && !IsFromLevelComplete && DailyRewardManager.Instance.IsTakenElsewhere)
            Close();
    });

    private IEnumerator<Wait> OpenBox(int box)
    {
        var input = InputController.DisableInput(this);
        Host.Sound.Play("rewardSound");
        ShowChoice(box);
        yield return Wait.Seconds(0.35);
        if (!IsFromLevelComplete)
        {
            // who comes back to an open window may tap before the cloud has told of the player's other devices
            var daily = DailyRewardManager.Instance;
            var end = Host.Clock.Game + LongestWait;
            yield return Wait.Until(() => daily.HasHeard() || Host.Clock.Game >= end);
            if (daily.IsTakenElsewhere)
            {
                input.Stop();
                Close();
                yield break;
            }
        }

        Uncover(box, _reward.Id);
        yield return Wait.Seconds(0.9);
        if (IsFromLevelComplete)
            UserProfile.UpdateCollectedRewards(_reward.Id, _reward.Value);
        else
            DailyRewardManager.Instance.Pay(_reward);
        Run(RevealOthers(box));
        yield return Wait.Seconds(1.8);
        _isOver = true;
        ShowPrize();
        yield return Wait.Seconds(1.5);
        input.Stop();
    }

    private IEnumerator<Wait> RevealOthers(int chosen)
    {
        var boxes = Enumerable.Range(0, Boxes).Where(box => box != chosen);
        foreach (var (box, kind) in boxes.Zip(DailyRewardManager.Kinds.Where(kind => kind != _reward.Id)))
        {
            yield return Wait.Seconds(0.15);
            Host.Sound.Play("bagOpen");
            Uncover(box, kind);
        }
    }

    private void OnFbShareClick()
    {
        var news = new SharedNews("DailyReward", Texts.Get("txtFbDailyRewardTitle"), Texts.Get("txtFbDailyRewardMsg"))
        { Picture = SharedNews.DailyRewardPicture };
        Sharing.Share(this, news, shared: () =>
        {
            _wasShared = true;
            Rebuild();
        });
    }
}
