using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// A tournament's level is lost. Of the five it shows what was left to do and where the row broke.
/// </summary>
public sealed class LevelTournament_LevelFailed(TournamentKind kind) : Window
{
    public const string Suffix = "LevelFailed";

    private const string MusicOfTheTen = "LevelTournament10_LevelFailed audio source";
    private const double JingleTime = 1.9;

    private readonly int _level = UserProfile.CurrentLevel;
    private readonly IReadOnlyList<(string Icon, int Left)> _goals = LevelFlow.Running?.Objectives ?? [];

    // the five leave it at what the offer to go on has said
    private readonly string? _endedBy = kind == TournamentKind.Five && LevelFlow.Running is { IsOutOfMoves: true }
        ? null
        : LevelFlow.Running?.EndedBy;

    private UiImage? _heart;
    private UiImage? _cross;
    private bool _isHeartBroken;
    private bool _isCrossedOut;

    private bool IsFive => kind == TournamentKind.Five;

    /// <summary>The time has run out in this level, and there is no next try.</summary>
    private static bool IsOver => !LevelTournamentManager.Instance.Time.IsRunning;

    protected override void Build(UiRect root)
    {
        var sheet = Sheet.OfLevel(root, Texts.Get("txt_levelFailed", _level));
        if (_endedBy is not null)
            sheet.About.Text(Texts.Get(_endedBy), Ink.Message with { Size = 58 }, mostHeight: 110);
        sheet.About.Marlo("sad", IsFive ? 170 : 230);
        if (IsFive)
        {
            sheet.About.Text(Texts.Get(IsOver ? "txtEventOver" : "txtEvent5Lost"), mostHeight: 110);
            _cross = new UiImage(new LevelStrip(sheet.About, _level).CellOf(_level), "icons/event-cross")
            { Size = new(84), IsOn = _isCrossedOut };
            RewardRow.AddGoals(sheet.Choices, _goals);
        }

        AddHearts(sheet.Choices.Row(80, gap: 8));
        var next = Texts.Get(IsOver ? "ok" : "txtTryAgain");
        new TextButton(sheet.Choices, ButtonLook.Green, next, OnReplayButtonPressed, new(430, 125)).Breathe();
    }

    protected override void OnOpening()
    {
        StackManager.Instance.EpisodeData = default;
        UIAudioController.Instance.DisableBGSoundForUI();
        InputController.DisableInputForDelay(0.5);
        if (IsFive)
        {
            After(0.2, () => Host.Sound.Play("LevelTournament_LevelFailed.bgSound"));
            After(0.5, BreakHeart);
            After(1.2, CrossOut);
        }
        else
        {
            Host.Sound.Play("EnableSound");
            After(0.3, BreakHeart);
            After(JingleTime, PlayBackGroundSound);
        }
    }

    protected internal override void FollowUp() => LevelExit.ToMap();

    private void AddHearts(UiRow row)
    {
        var lives = LifeController.Instance;
        _heart = null;
        if (lives.IsInfiniteTimer)
        {
            _ = new UiImage(row, "ui/heart-infinite") { Size = new(78) };
            return;
        }

        for (var i = 0; i < LifeController.MaxLivesCount; i++)
        {
            var isAboutToBreak = i == lives.LivesCount && !_isHeartBroken;
            var heart = new UiImage(row, i < lives.LivesCount || isAboutToBreak ? "ui/heart-full" : "ui/heart-empty")
            { Size = new(72) };
            if (isAboutToBreak)
                _heart = heart;
        }
    }

    private void PlayBackGroundSound()
    {
        if (IsOpen)
            UIAudioController.Instance.EnableBGSoundForUI(MusicOfTheTen);
    }

    private void BreakHeart()
    {
        _isHeartBroken = true;
        if (_heart is null)
            return;
        Host.Sound.Play(
            IsFive ? "LevelTournament_LevelFailed.heartBreakSound" : "LevelTournament10_LevelFailed.HeartBreakSound");
        _heart.Sprite = Host.Assets.Sprite("ui/heart-empty");
        _heart.ShakeTurned(12, 0.4);
    }

    private void CrossOut()
    {
        _isCrossedOut = true;
        if (_cross is null)
            return;
        Host.Sound.Play("CrossMarkAudio");
        (_cross.IsOn, _cross.Scale) = (true, new(2.5f));
        _cross.ScaleTo(1, 0.25).SetEase(Ease.InCubic)
            .OnEnd(() => Petals.SparkAt(_cross, _cross.WorldPosition, scale: 0.9f));
    }

    private void OnReplayButtonPressed()
    {
        StackManager.Instance.EpisodeData = new(CallBoostScreen: true);
        Close();
    }
}
