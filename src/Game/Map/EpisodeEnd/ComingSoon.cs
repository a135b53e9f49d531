using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>
/// At the end of the path: who has won every level is praised, all others hear where they go on.
/// </summary>
public sealed class ComingSoon : PausingWindow, INamedWindow
{
    private const double ArrivalTime = 2.5;

    private readonly bool _hasWonAll = UserProfile.GetLevelData(UserProfile.TotalLevels) is { LevelScore: > 0 };

    public static string ScreenName => "ComingSoon";

    /// <summary>The player arrives on the map anew when it closes.</summary>
    public bool DoCallStateManager { get; set; }

    /// <summary>After the win of the last level it opens by itself, as soon as the map is in view.</summary>
    internal static IEnumerator<Wait> PraiseIfAllIsWon(EpisodeScreen map)
    {
        if (!StackManager.Instance.EpisodeData.UnlockEpisode)
            yield break;
        yield return Wait.Seconds(ArrivalTime);
        yield return StackManager.Instance.SpawnUIScreen<ComingSoon>()!.Closed;
    }

    protected override void Build(UiRect root)
    {
        if (_hasWonAll)
        {
            BuildPraise(root);
            return;
        }

        var column = new Sheet(root, Texts.Get("txtComingSoon")).About;
        column.Marlo("greeting", 200);
        column.Text(Texts.Get("txt_end_ahead", Numbers.Narrow(UserProfile.LastUnlokedLevel)), mostHeight: 190);
        column.Main("ok", Close);
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        if (_hasWonAll)
            Fanfare.Play(this);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (_hasWonAll)
            UIAudioController.Instance.GoOnWithBGSound();
    }

    protected internal override void FollowUp()
    {
        if (DoCallStateManager)
            StackManager.Instance.Find<EpisodeScreen>()?.CallStatemanager();
    }

    // the last gate of the garden, with the number of all levels over it and Marlo below
    private void BuildPraise(UiRect root)
    {
        Petals.Shower(Petals.Air(root), new(0, 120));
        var sheet = new Sheet(root, Texts.Get("txt_end_title"));
        var stage = sheet.About.Stage(new(440, 320));
        var gate = new UiImage(stage, "icons/last-gate") { Size = new(440, 320) };
        new Label(gate, Numbers.Wide(UserProfile.TotalLevels), Ink.Rimmed(62, 5, Ink.Orange), new(140, 60))
            .Place(At.Top, 0, -52);
        Petals.Twinkle(gate, after: 0.6f);
        new Marlo(gate, "cheering", 178).Place(At.Bottom, 0, 14);
        Sunburst.Behind(root, stage);
        sheet.Choices.Text(Texts.Get("txt_end_won"), mostHeight: 190);
        sheet.Choices.Text(Texts.Get("txtComingSoonText"), Ink.Plain, mostHeight: 90);
        sheet.Choices.Main("txtGreat", Close);
    }
}
