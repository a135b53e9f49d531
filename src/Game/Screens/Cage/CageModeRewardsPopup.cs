using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Cage;

/// <summary>
/// A caged chest that a tap opens. It shows what it is given and pays nothing; like a result, it ends the level.
/// </summary>
public sealed class CageModeRewardsPopup : Window, INamedWindow
{
    private bool _isOpened;

    public static string ScreenName => "CageModeRewardsPopup";

    public IReadOnlyList<RewardDetails> Rewards { get; set; } = [];

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtReward")).About;
        var stage = column.Room(290);
        var cage = new CageAnimationController(stage);
        if (_isOpened)
        {
            cage.StandOpen();
            Petals.Spark(stage);
            column.Rewards(Rewards);
            column.Main("txtGreat", Close);
            return;
        }

        cage.EnablePopup.Connect(cage, EnablePopup);
        _ = new GatedButton(stage, "", cage.Size, () => cage.LockAnim.Play("Open")) { TapSound = "LevelUnlockSound" };
        new UiImage(stage, "ui/hand") { Size = new(120) }.Place(At.Middle, 44, -100).Add(new CageModeHandHelp());
    }

    protected internal override void FollowUp()
    {
        if (LevelFlow.Running is not null)
            LevelExit.ToMap();
    }

    private void EnablePopup()
    {
        _isOpened = true;
        Host.Sound.Play("rewardSound");
        After(0, Rebuild);
    }
}
