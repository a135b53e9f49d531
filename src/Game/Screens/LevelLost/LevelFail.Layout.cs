using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.LevelLost;

public sealed partial class LevelFail
{
    private UiImage? _heart;
    private Label? _heartText;

    protected override void Build(UiRect root)
    {
        var sheet = Sheet.OfLevel(root, Texts.Get("txt_levelFailed", UserProfile.CurrentLevel));
        if (_endedBy is not null)
            sheet.About.Text(Texts.Get(_endedBy), Ink.Message with { Size = 58 }, mostHeight: 110);
        sheet.About.Marlo("sad", 230);

        RewardRow.AddGoals(sheet.Choices, _goals);
        AddHeart(sheet.Choices);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        new TextButton(buttons, ButtonLook.Green, Texts.Get("txtTryAgain"), OnReplayButtonPressed, new(430, 125))
            .Breathe();
        WindowPlaces.Instance.Lost.AddTo(sheet, buttons);
    }

    /// <summary>The life that the level has cost: a full heart turns empty, unless lives were endless.</summary>
    private void AddHeart(SheetColumn column)
    {
        var row = column.Room(80);
        if (!_costsLife)
        {
            _ = new UiImage(row, "ui/heart-infinite") { Size = new(78) };
            return;
        }

        var text = new Label(row, Texts.Get("txtLifeLost"), Ink.Heading, new(380, 60)).Place(At.Middle, 44);
        var heart = new UiImage(row, _isHeartBroken ? "ui/heart-empty" : "ui/heart-full") { Size = new(72) };
        heart.Place(At.Middle, 44 - text.Extent.X / 2 - 50);
        (_heart, _heartText) = (heart, text);
        heart.IsOn = text.IsOn = _isHeartShown;
    }

    private IEnumerator<Wait> HeartBreakAnim()
    {
        yield return Wait.Seconds(0.8);
        if (_heart is not { IsAlive: true } || _heartText is null)
            yield break;
        _isHeartShown = _heart.IsOn = _heartText.IsOn = true;
        (_heart.Scale, _heartText.Alpha) = (new(0.01f), 0);
        _heart.ScaleTo(1, 0.25).SetEase(Ease.OutBack);
        _heartText.FadeTo(1, 0.5).SetDelay(0.25);
        yield return Wait.Seconds(0.8);
        _isHeartBroken = true;
        Host.Sound.Play("heartBreakSound");
        _heart.Sprite = Host.Assets.Sprite("ui/heart-empty");
        _heart.ShakeTurned(12, 0.4);
    }
}
