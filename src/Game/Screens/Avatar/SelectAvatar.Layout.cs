using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Avatar;

public sealed partial class SelectAvatar
{
    private readonly List<SlotButton> _slots = [];
    private UiImage _preview = null!;

    protected override void Build(UiRect root)
    {
        var size = IsPortrait ? new(Panel.Width, 980) : Panel.Wide;
        var panel = new Panel(root, size, Texts.Get("txtAvatarTitle"));
        var (about, choices) = panel.Split(aboutHeight: 270);

        _preview = new UiImage(about) { Size = new(150) }.Place(At.Top, 0, IsPortrait ? -85 : -170);
        var well = new UiImage(about, "ui/well") { Size = new(420, 76) }.Place(At.Top, 0, IsPortrait ? -210 : -310);
        var name = new UiField(well, Ink.Heading)
        {
            Size = new(370, 60),
            MostLetters = LongestName,
            Hint = Texts.Get("txtYourName"),
            Text = _name,
        };
        name.Changed.Connect(name, text => _name = text);

        _slots.Clear();
        for (var i = 0; i < UserAvatar.All.Count; i++)
        {
            var avatar = UserAvatar.All[i];
            var slot = new SlotButton(choices, avatar.AvatarImage, 98, () => OnAvatarButtonClicked(avatar.AvatarId));
            _slots.Add(slot.Place(At.Top, (i % 5 - 2) * 102, -53 - i / 5 * 102));
        }

        TextButton.AddMain(choices, "txtSave", SaveDetails);
        ShowChoice();
    }

    private void ShowChoice()
    {
        for (var i = 0; i < _slots.Count; i++)
        {
            var avatar = UserAvatar.All[i];
            _slots[i].IsChosen = avatar.AvatarId == _avatarId;
            if (_slots[i].IsChosen)
                _preview.Sprite = Host.Assets.Sprite(avatar.AvatarImage);
        }
    }
}
