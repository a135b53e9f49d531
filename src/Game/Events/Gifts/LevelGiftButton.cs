using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Gifts.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts;

/// <summary>A gift box that bobs on its level, with the time that is left. A tap shows what is in it.</summary>
internal sealed class LevelGiftButton : GatedButton
{
    private const float Width = 92;
    private const float FallHeight = 900;

    private readonly UiImage _timer;

    public LevelGiftButton(MapSection section, LevelGiftEventRewards gift)
        : base(section.On(gift.ShownLevel), SmallPicture.Of(gift.Picture()), new(Width), () => OpenGiftSceen(gift))
    {
        Position = section.SpotBeside(gift.ShownLevel, Width + 18, marksLevel: true);
        Face.MoveYTo(7, 0.8).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        // at its head: where the box goes under the counters, a time at its foot would seem to be that of the lives
        _timer = new UiImage(this, "ui/progress-frame") { Size = new(104, 30) }.Place(At.Top, 0, 4);
        _ = new CountdownText(
            _timer, LevelGiftEventController.Instance.Time, Ink.Plain with { Size = 24, Colour = Ink.Cream },
            new(88, 28));
    }

    public void Fall()
    {
        var rest = Position.Y;
        (Position, _timer.IsOn) = (Position with { Y = rest + FallHeight }, false);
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
            window => window.Show(LevelGiftEventController.Instance.Gifts, gift));
    }
}
