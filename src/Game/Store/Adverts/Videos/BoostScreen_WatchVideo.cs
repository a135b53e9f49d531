using Marrowbloom.Board.Boosters;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// Offers the booster video in a window of its own, or thanks for it and starts the level. Nothing opens it yet.
/// </summary>
internal sealed class BoostScreen_WatchVideo : Window, INamedWindow
{
    public static string ScreenName => "WatchVideo_Boost";

    public BoostPower Power { get; set; } = BoostPower.Bomb;

    /// <summary>False: it thanks, and the booster goes along for free.</summary>
    public bool IsWatchVideoScreen { get; set; } = true;

    protected internal override void FollowUp()
    {
        if (!IsWatchVideoScreen)
            StackManager.Instance.Find<BoostScreen>()?.WatchVideo_StartGame(free: Power);
    }

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get(IsWatchVideoScreen ? "txtWatchVideo" : "txtThanksWatch")).About;
        column.Picture(PowerPictures.Of((int)Power), 170);
        if (IsWatchVideoScreen)
        {
            column.Text(Texts.Get("txtVideoHelp"));
            column.Main("txtWatch", OnWatchVideoButtonClick).Icon = "icons/video";
        }
        else
        {
            column.Text(Texts.Get("txtWatchVideo2", Texts.Get($"txt_pwrPurchseTitle{(int)Power}")));
            column.Main("txtGreat", Close);
        }
    }

    private void OnWatchVideoButtonClick()
    {
        if (!Connection.CheckOnline())
            return;
        Close();
        Admanager.Instance.ShowRewardedVideAdGeneric(RewardKey.Booster);
    }
}
