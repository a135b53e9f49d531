using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Age;

public sealed partial class EnterAge
{
    private static readonly Vector2 KeySize = new(150, 84);

    private UiText _field = null!;
    private UiPlain _blink = null!;
    private TextButton _ok = null!;

    protected override void Build(UiRect root)
    {
        var size = IsPortrait ? new(Panel.Width, 960) : Panel.Wide;
        var panel = new Panel(root, size, Texts.Get("txtAgeTitle"), canClose: false);
        var (about, choices) = panel.Split(aboutHeight: 300);

        var question = new Label(about, Texts.Get("txtAgeDeclimer"), Ink.Heading, new(500, 130), isLong: true);
        question.Place(At.Top, 0, IsPortrait ? -65 : -130);
        var well = new UiImage(about, "ui/well") { Size = new(220, 104) }.Place(At.Top, 0, IsPortrait ? -192 : -280);
        _field = new UiText(well, _userAge, Ink.BigNumber) { Size = well.Size };
        _blink = new UiPlain(well) { Tint = Ink.Plum, Size = new(5, 58) };
        _blink.FadeTo(0, 0.5).SetEase(Ease.InCubic).SetLoops(-1, back: true);
        new LinkButton(about, "txtPrivacyPolicy", "PrivacyPolicyAge").Place(At.Top, 0, IsPortrait ? -274 : -400);

        for (var digit = 1; digit <= 9; digit++)
            AddDigit(choices, (digit - 1) % 3, (digit - 1) / 3, digit);
        AddDigit(choices, 1, 3, 0);
        _ = new UiImage(AddKey(choices, 0, 3, CancelPressed).Face, "ui/arrow") { Size = new(56), Scale = new(-1, 1), Position = new(0, 3) };

        _ok = TextButton.AddMain(choices, "ok", OKPressed);
        ShowAge();
    }

    private static GatedButton AddKey(UiRect parent, int column, int row, Action action) =>
        new GatedButton(parent, "ui/slot", KeySize, action) { Delay = 0, BlockTime = 0 }
            .Place(At.Top, (column - 1) * (KeySize.X + 14), -KeySize.Y / 2 - row * (KeySize.Y + 8));

    private void AddDigit(UiRect parent, int column, int row, int digit)
    {
        var key = AddKey(parent, column, row, () => NumberPressed(digit));
        _ = new UiText(key.Face, $"{digit}", Ink.Message with { Size = 54 }) { Size = KeySize, Position = new(0, 3) };
    }

    private void ShowAge()
    {
        _field.Text = _userAge;
        _blink.IsOn = _userAge.Length == 0;
        _ok.IsEnabled = _userAge.Length > 0;
    }
}
