using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A window's frame about the current level. A hard level has a badge and a violet ribbon.</summary>
public sealed class LevelPanel : Panel
{
    public LevelPanel(UiRect root, Vector2 size, string title, bool canClose = true)
        : base(root, size, title, canClose, IsHard)
    {
        if (!IsHard)
            return;
        var badge = new UiImage(this, "ui/flag") { Size = new(310, 46) }.Place(At.Top, 0, 52);
        _ = new Label(badge, Texts.Get("txtHardLevel"), Ink.Rimmed(30, 3.5f, Ink.Ribbon), new(236, 40)) { Position = new(0, 2) };
    }

    private static bool IsHard => LevelDifficultiesGetter.IsHard(UserProfile.CurrentLevel);
}
