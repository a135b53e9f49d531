using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>
/// Asks whether to give up the level, and shows what is still to do and what else would be lost or left behind.
/// </summary>
public sealed class QuitConfirmLevel : PausingWindow, INamedWindow
{
    private bool _isQuittingGame;

    public static string ScreenName => "QuitConfirm-Level";

    protected override bool ResumesPlay => !_isQuittingGame;

    protected override void Build(UiRect root)
    {
        var stakes = Flow is null ? Stakes.None : EventStakes.Instance.Of(Flow.Level);
        var sheet = new Sheet(root, Texts.Get("txtQuitTitle"));
        var text = Texts.Get("msg_quitConfirm") + (stakes.IsEmpty ? "" : " " + Texts.Get(stakes.TextId));
        var other = WindowPlaces.Instance.InPlaceOfGoals.FirstShown();
        var isMuchLost = !stakes.IsEmpty && other is not null;
        if (!LifeController.Instance.IsInfiniteTimer)
        {
            var column = isMuchLost ? sheet.Choices : sheet.About;
            var heart = new CountedPicture(column.Stage(new(120)), "ui/heart-full", 120, "-1");
            heart.ScaleTo(1.06f, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        }

        sheet.About.Text(text, mostHeight: 170);
        if (!stakes.IsEmpty)
            _ = new RewardRow(sheet.About, Panel.ContentWidth, stakes.Pictures);
        if (other is not null)
            other.Build(isMuchLost ? sheet.About : sheet.Choices);
        else
            _ = new RewardRow(sheet.Choices, Panel.ContentWidth, Flow?.Unmet ?? []);
        sheet.Choices.Other("txtLeave", OnQuit).NeedsFreshTap = true; // the pause has a Leave in the same place
        sheet.Choices.Main("txtStay", Close);
    }

    private void OnQuit()
    {
        _isQuittingGame = true;
        Close();
        Flow?.OnLevelQuit();
    }
}
