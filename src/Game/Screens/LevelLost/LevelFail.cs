using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.LevelLost;

/// <summary>
/// The result of a lost level: what was left to do. Trying again leads over the map to the same booster screen.
/// </summary>
public sealed partial class LevelFail : Window, INamedWindow
{
    private IReadOnlyList<(string Icon, int Left)> _goals = [];
    private string? _endedBy;
    private bool _costsLife;
    private bool _isHeartShown;
    private bool _isHeartBroken;

    public static string ScreenName => "LevelFail";

    public override bool IsKept => true;

    /// <summary>Its heart waits for an advert above it.</summary>
    protected override bool RestsWhenHidden => true;

    protected override void OnOpening()
    {
        _isHeartShown = _isHeartBroken = false;
        _costsLife = LevelFlow.Running?.CostsLife ?? true;
        if (_costsLife)
            After(0, () => Run(HeartBreakAnim()));
        StackManager.Instance.EpisodeData = default;
        UIAudioController.Instance.DisableBGSoundForUI();
        InputController.DisableInputForDelay(0.5);
        _goals = LevelFlow.Running?.Objectives ?? [];
        _endedBy = LevelFlow.Running is { } flow ? flow.EndedBy : "txt_outmoves";
        After(0.2, () => Host.Sound.Play("bgSound"));
    }

    protected override void OnClosed() => StopTasks();

    protected internal override void FollowUp() => LevelExit.ToMap();

    private void OnReplayButtonPressed()
    {
        StackManager.Instance.EpisodeData = new(CallBoostScreen: true);
        Close();
    }
}
