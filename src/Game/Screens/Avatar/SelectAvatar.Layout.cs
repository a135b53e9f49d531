using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Avatar;

public sealed partial class SelectAvatar
{
    private readonly List<SlotButton> _slots = [];
    private UiImage _preview = null!;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtAvatarTitle"));
        var stage = sheet.About.Stage(new(sheet.IsWide ? 200 : 150));
        _preview = new UiImage(stage) { Size = stage.Size };
        AddName(sheet);

        _slots.Clear();
        var grid = new UiGrid(sheet.Choices, 5, new(98), new(4));
        for (var i = 0; i < UserAvatar.All.Count; i++)
        {
            var avatar = UserAvatar.All[i];
            _slots.Add(new SlotButton(grid, avatar.AvatarImage, 98, () => OnAvatarButtonClicked(avatar.AvatarId)));
        }

        sheet.Choices.Main("txtSave", SaveDetails);
        ShowChoice();
    }

    private void AddName(Sheet sheet)
    {
        var well = new UiImage(sheet.About, "ui/well") { Size = new(506, sheet.IsWide ? 104 : 76) };
        var name = new UiField(well, Ink.Heading)
        {
            Size = new(402, 60),
            Position = new(-26, 0),
            MostLetters = LongestName,
            Hint = Texts.Get("txtYourName"),
            Text = _name,
        };
        name.Changed.Connect(name, text => _name = text);
        name.Entered.Connect(name, _ => SaveDetails());
        new GatedButton(well, "icons/rub-out", new(44), () => ClearName(name)) { Delay = 0, BlockTime = 0 }
            .Place(At.Right, -40);
        name.IsSuggestion = !UserProfile.HasName && _name == NameToEdit();
    }

    private static void ClearName(UiField name)
    {
        name.Text = "";
        name.Focus();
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
