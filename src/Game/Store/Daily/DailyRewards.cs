using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Daily;

/// <summary>Nine boxes, of which the player opens one. The others then show what else there was.</summary>
public sealed partial class DailyRewards : Window, INamedWindow
{
    private const int Boxes = 9;

    private static readonly Preference<bool> ShownDailyRewardsHelp = new("ShownDailyRewardsHelp", false);

    // what each open box shows
    private readonly GameRewardType?[] _shown = new GameRewardType?[Boxes];

    private RewardDetails _reward;
    private int? _chosen;
    private string _tomorrowId = "";
    private bool _hasHand;
    private bool _isPaid;
    private bool _isOver;
    private bool _wasShared;

    public static string ScreenName => "DailyRewards";

    /// <summary>
    /// Opened as a prize for a level, the box pays ten coins and is not the day's. Nothing opens it so yet.
    /// </summary>
    public bool IsFromLevelComplete { get; set; }

    protected override bool RestsWhenHidden => true;

    private bool IsTakenElsewhere => !IsFromLevelComplete && DailyRewardManager.Instance.IsTakenElsewhere;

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
        DailyRewardManager.Instance.DayOnShow = Host.Clock.Local.Date;
        _tomorrowId = $"txrDRTomorrow{Host.Effects.Next(1, 3)}";
        PowerUnlocks.UpdatePanelPowers();
        PowerUnlocks.UpdateBoosters(UserProfile.LastUnlokedLevel);
        _hasHand = !ShownDailyRewardsHelp.Value;
        ShownDailyRewardsHelp.Value = true;
        Host.Sound.Play("bagZoom");
    }

    protected override void OnClosed() => DailyRewardManager.Instance.DayOnShow = null;

    // the player may leave the window open, and take the day's box on another device
    protected override void OnShown()
    {
        Listen(OtherDevices.Instance.Heard, () =>
        {
            if (_chosen is null && IsTakenElsewhere)
                GiveWay();
        });
        Listen(Host.Resumed, TakeBack);
    }

    private IEnumerator<Wait> OpenBox(int box)
    {
        var input = InputController.DisableInput(this);
        Host.Sound.Play("rewardSound");
        ShowChoice(box);
        yield return Wait.Seconds(0.35);
        while (_shown[box] is null)
        {
            if (!IsFromLevelComplete)
                yield return OtherDevices.Instance.ToTell();
            if (IsTakenElsewhere)
            {
                input.Stop();
                GiveWay();
                yield break;
            }

            Uncover(box, _reward.Id);
            yield return Wait.Seconds(0.9);
        }

        _isPaid = true;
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

    // whoever leaves while their box opens may have the day's on another device before they are back: what this one
    // holds shows again only when that is known
    private void TakeBack()
    {
        if (_chosen is not { } box || _isPaid || _shown[box] is null)
            return;
        _shown[box] = null;
        Rebuild();
    }

    private void GiveWay()
    {
        Toast.Show("txtGiftHadElsewhere");
        Close();
    }

    // Each shows the kind of its own place. What was won leaves a gap there, which those behind it fill up to the
    // chosen box; behind that, the last shows the kind of the chosen one's place.
    private IEnumerator<Wait> RevealOthers(int chosen)
    {
        var kinds = DailyRewardManager.Kinds.ToList();
        var (won, own) = (kinds.IndexOf(_reward.Id), kinds[chosen]);
        kinds.RemoveAt(won);
        kinds.Insert(won > chosen ? kinds.Count : chosen, own);
        foreach (var (box, kind) in kinds.Index().Where(one => one.Index != chosen))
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
