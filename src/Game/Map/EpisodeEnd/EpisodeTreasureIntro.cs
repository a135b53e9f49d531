/*
 * Shows the three chests closed with a short text, and in FollowUp has the map scroll to the last
 * unlocked level.
 */
using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>Introduces the chests of an episode, and leads the view back to the player's level.</summary>
public sealed class EpisodeTreasureIntro : Window, INamedWindow
{
    public static string ScreenName => "EpisodeTreasureIntro";

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtReward")).About;
        var chests = column.Row(180, gap: 4);
        // Gold comes second and is larger, 190 against 140, so it stands out in the middle of the
        // row.
        foreach (var chest in (TreasureType[])[TreasureType.Silver, TreasureType.Gold, TreasureType.Wood])
        {
            var size = new Vector2(chest == TreasureType.Gold ? 190 : 140);
            Motion.AddPop(new UiImage(chests, EpisodeRewardManager.PictureOf(chest, isOpen: false)) { Size = size });
        }

        column.Text(Texts.Get("txtTreasureIntro"), mostHeight: 190);
        column.Main("ok", Close);
    }

    protected internal override void FollowUp()
    {
        // Input rests for the same 1.5 seconds as the scroll takes, so that a touch does not break
        // into it.
        InputController.DisableInputForDelay(1.5);
        StackManager.Instance.Find<EpisodeScreen>()?.ScrollTo(UserProfile.LastUnlokedLevel, 1.5);
    }
}
