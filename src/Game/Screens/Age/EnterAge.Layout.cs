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
        var sheet = new Sheet(root, Texts.Get("txtAgeTitle"), canClose: false);
        if (sheet.IsWide)
            sheet.About.Marlo("greeting", 170);
        sheet.About.Text(Texts.Get("txtAgeDeclimer"), Ink.Heading, mostHeight: 130);
        var well = new UiImage(sheet.About, "ui/well") { Size = new(260, 112) };
        _field = new UiText(well, _userAge, Ink.BigNumber) { Size = well.Size };
        _blink = new UiPlain(well) { Tint = Ink.Plum, Size = new(5, 58) };
        _blink.FadeTo(0, 0.5).SetEase(Ease.InCubic).SetLoops(-1, back: true);
        _ = new LinkButton(sheet.About, "txtPrivacyPolicy", "PrivacyPolicyAge");

        var keys = new UiGrid(sheet.Choices, 3, KeySize, new(14, 8));
        for (var digit = 1; digit <= 9; digit++)
            AddDigit(keys, digit);
        var cancel = AddKey(keys, CancelPressed);
        _ = new UiImage(cancel.Face, "icons/rub-out") { Size = new(56), Position = new(0, 3) };
        AddDigit(keys, 0);

        _ok = sheet.Choices.Main("ok", OKPressed);
        ShowAge();
    }

    private static GatedButton AddKey(UiRect parent, Action action) =>
        new(parent, "ui/slot", KeySize, action) { Delay = 0, BlockTime = 0 };

    private void AddDigit(UiRect parent, int digit)
    {
        var key = AddKey(parent, () => NumberPressed(digit));
        _ = new UiText(key.Face, $"{digit}", Ink.Message with { Size = 54 }) { Size = KeySize, Position = new(0, 3) };
    }

    private void ShowAge()
    {
        _field.Text = _userAge;
        _blink.IsOn = _userAge.Length == 0;
        _ok.IsEnabled = _userAge.Length > 0;
    }
}
