using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>
/// Asks whether to give up the level, alone or with the whole game, and shows what is still to do and what else would be
/// lost or left behind.
/// </summary>
public sealed class QuitConfirmLevel : PausingWindow, INamedWindow
{
    private bool _isQuitting;

    public static string ScreenName => "QuitConfirm-Level";

    /// <summary>The player closes the game's window, which may be in the middle of a move.</summary>
    public bool IsClosingGame { get; set; }

    public override bool IgnoresGate => IsClosingGame;

    protected override bool ResumesPlay => !_isQuitting;

    protected override void Build(UiRect root)
    {
        var stakes = Flow is null ? Stakes.None : EventStakes.Instance.Of(Flow.Level);
        var sheet = new Sheet(root, Texts.Get("txtQuitTitle"));
        var text = Texts.Get(IsClosingGame ? "txtQuitGame" : "msg_quitConfirm")
            + (stakes.IsEmpty ? "" : " " + Texts.Get(stakes.TextId));
        var other = WindowPlaces.Instance.InPlaceOfGoals.FirstShown();
        var isMuchLost = !stakes.IsEmpty && other is not null;
        // upright it stands above the words: below them it would seem to be lost, too
        if (other is null)
            _ = new RewardRow(sheet.IsWide ? sheet.Choices : sheet.About, Panel.ContentWidth, Flow?.Unmet ?? []);
        if (Flow?.CostsLife ?? true)
        {
            var column = isMuchLost ? sheet.Choices : sheet.About;
            var heart = new CountedPicture(column.Stage(new(120)), "ui/heart-full", 120, "-1");
            heart.ScaleTo(1.06f, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        }

        sheet.About.Text(text, mostHeight: 170);
        if (!stakes.IsEmpty)
            _ = new RewardRow(sheet.About, Panel.ContentWidth, stakes.Pictures);
        other?.Build(isMuchLost ? sheet.About : sheet.Choices);
        // the pause has a Leave in the same place
        sheet.Choices.Other("txtLeave", IsClosingGame ? ClosingQuestion.Instance.Leave : OnQuit).NeedsFreshTap = true;
        sheet.Choices.Main("txtStay", Close);
    }

    protected override void OnShown()
    {
        if (!IsClosingGame || Flow is null)
            return;
        // what is under way may end the level, and with it the question
        Listen(Flow.Level.Won, Close);
        Listen(Flow.Level.Ended, _ => Close());
        Listen(StackManager.Instance.Opened, other =>
        {
            if (other != this)
                Close();
        });
    }

    private void OnQuit()
    {
        _isQuitting = true;
        Close();
        Flow?.OnLevelQuit();
    }
}
