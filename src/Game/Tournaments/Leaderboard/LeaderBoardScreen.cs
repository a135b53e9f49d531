using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Avatar;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>
/// Between a won level and its result: the player's row climbs past others who have played that level.
/// </summary>
public sealed class LeaderBoardScreen : RankingWindow, INamedWindow
{
    private int _level;

    public static string ScreenName => "LC_Leaderboard";

    protected override string Title => Texts.Get("txtLeaderboard");

    protected override bool HasPrizes => false;

    protected override ClimbStyle Climbing => ClimbStyle.Level;

    protected override float UprightHeight => 580;

    /// <summary>The climb begins where the last one has ended, or else a few places below its goal.</summary>
    public void Show(int level, IReadOnlyList<RankEntry> entries)
    {
        _level = level;
        var (rank, last) = (entries.Own()!.Rank, LeaderBoardPreferences.LastRank.Value);
        Show(entries, Math.Min(entries[^1].Rank, last > rank ? last : rank + Host.Effects.Next(1, 5)));
    }

    protected override void AddAbout(Sheet sheet)
    {
        if (sheet.IsWide)
            sheet.About.Marlo("cheering", 200);
        sheet.About.Heading(Texts.Get("txt_level", _level));
    }

    protected override void AddButtons(SheetColumn column) => column.Main("txtNext", Close).Breathe();

    protected override void OnListBuilt(RankList list)
    {
        list.RevealOwnRow();
        if (list.OwnRow is not { } row || UserProfile.IsIdentityChosen || FacebookManager.IsUserLoggedIn)
            return;
        var edit = new GatedButton(
            row, "", row.Size, () => StackManager.Instance.SpawnUIScreen<SelectAvatar>());
        new UiImage(edit.Face, "icons/edit") { Size = new(36) }.Place(At.Left, 130, -18);
        UserProfile.OnDataChanged.Connect(edit, () => edit.IsOn = false);
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        LeaderBoardManager_LC.Instance.GetNextSlotLevelData();
    }

    protected override void OnClimbed() => LeaderBoardPreferences.LastRank.Value = Entries!.Own()!.Rank;

    protected internal override void FollowUp()
    {
        if (LevelFlow.Running is not null)
            StackManager.Instance.SpawnUIScreen<LevelComplete>();
    }
}
