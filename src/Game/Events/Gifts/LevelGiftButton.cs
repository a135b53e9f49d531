using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Gifts.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>A gift box that bobs on its level, with the time that is left. A tap shows what is in it.</summary>
internal sealed class LevelGiftButton : GatedButton
{
    private const float FallHeight = 900;

    private readonly UiImage _timer;

    public LevelGiftButton(UiRect level, LevelGiftEventRewards gift)
        : base(level, SmallPicture.Of(gift.Picture()), new(92), () => OpenGiftSceen(gift))
    {
        Position = new(0, 86);
        Face.MoveYTo(7, 0.8).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        _timer = new UiImage(this, "ui/progress-frame") { Size = new(120, 32) }.Place(At.Bottom, 0, 0);
        _ = new CountdownText(
            _timer, LevelGiftEventController.Instance.Time, Ink.Plain with { Size = 26, Colour = Ink.Cream },
            new(104, 30));
    }

    public void Fall()
    {
        var rest = Position.Y;
        (Position, _timer.IsOn) = (new(0, rest + FallHeight), false);
        MoveYTo(rest, 0.5).SetEase(Ease.InQuad).OnEnd(() =>
        {
            _timer.IsOn = true;
            Host.Sound.Play("thisAudioSource");
            Face.Punch(new(0.25f, -0.25f), 0.4, swings: 2);
            Petals.Spark(this);
        });
    }

    private static void OpenGiftSceen(LevelGiftEventRewards gift)
    {
        LevelGiftEventController.UpdateGiftButtonClick();
        StackManager.Instance.SpawnUIScreen<LevelGiftEventScreen>(
            LevelGiftEventScreen.ScreenName, window => window.Show(LevelGiftEventController.Instance.Gifts, gift));
    }
}
