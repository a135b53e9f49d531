using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Quests;

/// <summary>
/// Shows and pays a quest's reward. Coins at its head count once the cloud has them: otherwise they are taken back and
/// can be claimed again. Nothing opens it yet.
/// </summary>
public sealed class QuestRewardSuccess : Window, INamedWindow
{
    private const double Patience = 10;

    private CountedPicture _picture = null!;
    private Stage _stage;
    private int _requests;

    private enum Stage
    {
        Unpaid,
        Updating,
        TakenBack,
        Paid,
    }

    public static string ScreenName => "QuestRewardSuccess";

    public IReadOnlyList<RewardDetails> Rewards { get; set; } = [];

    private int CoinsToAdd => Rewards is [{ Id: GameRewardType.Coin } first, ..] ? first.Value : 0;

    protected override void OnOpening()
    {
        RewardList.Pay(Rewards.Skip(CoinsToAdd > 0 ? 1 : 0));
        if (CoinsToAdd == 0)
            return;
        After(0, UpdateRewardsData);
        After(1, ActivateRewardsParticles);
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtReward"));
        var column = sheet.About;
        if (Rewards is [var first, ..])
        {
            var (picture, count) = RewardPictures.Of([first])[0];
            Motion.AddPop(_picture = new CountedPicture(column, picture, 170, count));
            Sunburst.Behind(root, sheet);
            column.Text(TextOf(first));
        }

        _ = _stage == Stage.TakenBack ? column.Main("txtClaim", UpdateRewardsData) : column.Main("txtGreat", Close);
    }

    private static string TextOf(RewardDetails reward) => reward.Id switch
    {
        GameRewardType.InfiniteLife => Texts.Get("txt_freelife", reward.Value),
        GameRewardType.Coin => Texts.Get("txt_freecoins", reward.Value),
        _ => Texts.Get(
            "txt_freepower", $"{reward.Value} {Texts.Get($"txt_pwrPurchseTitle{Math.Min((int)reward.Id, 11)}")}"),
    };

    private void ActivateRewardsParticles()
    {
        Host.Sound.Play("coinSplashCound");
        Petals.Coins(_picture, new(0, 40));
    }

    private void UpdateRewardsData()
    {
        if (_stage is Stage.Updating or Stage.Paid)
            return;
        UserProfile.AddCoins(CoinsToAdd, shouldUpdateAWS: false, CoinType.Free);
        Enter(Gateway.IsAllowed ? Stage.Updating : Stage.Paid);
        if (_stage == Stage.Paid)
            return;
        var request = ++_requests;
        After(Patience, TakeBack, nameof(TakeBack));
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: false, Patience);
        if (!DataBaseManager.UpdateUserProfileCoins(true, status => OnReply(request, status)))
            TakeBack();
    }

    private void OnReply(int request, RequestStatus status)
    {
        if (request != _requests)
            return;
        if (status != RequestStatus.Success)
        {
            TakeBack();
            return;
        }

        // the cloud has them after all
        if (_stage == Stage.TakenBack)
        {
            UserProfile.AddCoins(CoinsToAdd, shouldUpdateAWS: false, CoinType.Free);
            (StackManager.Instance.Find<IMessageWindow>() as Window)?.Close();
        }

        Enter(Stage.Paid);
    }

    private void TakeBack()
    {
        if (_stage != Stage.Updating)
            return;
        UserProfile.DeductCoins(CoinsToAdd, shouldUpdateAWS: false);
        Enter(Stage.TakenBack);
        Connection.TellOfFailure();
    }

    private void Enter(Stage stage)
    {
        if (_stage == Stage.Updating)
            DataBaseManager.DisableCommonSync();
        _stage = stage;
        Cancel(nameof(TakeBack));
        if (IsOpen)
            Rebuild();
    }
}
