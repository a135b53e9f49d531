using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// The result of a won level of the ten, but for the last. Next leads over the map to the next booster screen.
/// </summary>
public sealed class LevelTournament10_LevelComplete : Window, INamedWindow
{
    private readonly int _level = UserProfile.CurrentLevel;
    private readonly LevelFlow? _flow = LevelFlow.Running;
    private StarRow _stars = null!;
    private int _shownStars;

    public LevelTournament10_LevelComplete() => Motion.BackdropAlpha = 0.9f; // the stars stand right on it

    public static string ScreenName => "LevelTournament_10_LevelComplete";

    protected override void Build(UiRect root)
    {
        var kind = TournamentKind.Ten;
        var sheet = Sheet.OfLevel(root, Texts.Get("txt_levelComplete", _level));
        _stars = StarRow.Crown(root, sheet, _shownStars);

        sheet.About.Heading(Texts.Get(_flow is { IsHighScore: true } ? "txt_newbest" : "txt_score"));
        _ = new UiText(sheet.About.Stage(new(400, 100)), $"{_flow?.Level.Score.LevelScore ?? 0}",
            Ink.BigNumber)
        { Hugs = true };

        var left = kind.TotalLevels - _level;
        var well = sheet.Choices.Well(130);
        new UiImage(well, kind.Badge) { Size = new(108) }.Place(At.Left, 72);
        if (_flow is not null)
            Motion.AddPop(new CountedPicture(well, _flow.Emblem, 70, count: null).Place(At.Left, 166));
        var text = !LevelTournamentManager.Instance.Time.IsRunning ? Texts.Get("txtWellDone")
            : Texts.Get(left > 1 ? "txtEvent_LevelLeft_2" : "txtEvent_LevelLeft", left);
        new Label(well, text, Ink.Message, new(264, 110)).Place(At.Right, -146);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        new TextButton(buttons, ButtonLook.Green, Texts.Get("txtNext"), OnNextButtonPressed, TextButton.Main)
            .Breathe();
        ShareButton.AddTo(buttons, SharedNews.OfWonLevel(_level) with { IsGivingUpRecorded = false });
        TournamentManager.Instance.Won.AddTo(sheet, buttons);
    }

    protected override void OnOpening()
    {
        UIAudioController.Instance.DisableBGSoundForUI();
        InputController.DisableInputForDelay(0.5);
        var stars = Math.Max(1, _flow?.Level.Score.StarsInLevel ?? 0);
        for (var star = 0; star < stars; star++)
            After(0.5 + 0.4 * star, EarnStar);
        After(0.8 + 0.4 * stars, PlayBackGroundSound);
    }

    protected override void OnClosed() => UIAudioController.Instance.StopLevelCompleteMusic();

    protected internal override void FollowUp() => LevelExit.ToMap();

    private void EarnStar()
    {
        _stars.Earn(_shownStars++);
        Host.Sound.Play($"star{_shownStars}Sound");
    }

    private void PlayBackGroundSound()
    {
        if (!IsOpen)
            return;
        UIAudioController.Instance.StopLevelCompleteMusic();
        UIAudioController.Instance.EnableBGSoundForUI("bgsound");
    }

    private void OnNextButtonPressed()
    {
        var stack = StackManager.Instance;
        stack.EpisodeData = stack.EpisodeData with { CallBoostScreen = true };
        UserProfile.CurrentLevel = TournamentManager.CurrentLevelProgress;
        Close();
    }
}
