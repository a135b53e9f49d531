using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Has the garden behind a level made ready where the player is about to press Play.</summary>
internal sealed class SceneryAhead : UiRect
{
    private readonly Func<int> _level;
    private (int Level, string? Place) _expected;
    private Sprite[] _pictures = [];

    public SceneryAhead(GameObject parent, Func<int> level)
        : base(parent)
    {
        _level = level;
        Fill();
    }

    protected override void Draw(Painter painter)
    {
        var next = (_level(), UserProfile.IsMainMap ? null : LevelPlan.Running?.Scenery);
        if (next != _expected)
        {
            _expected = next;
            var names = LevelScenery.PicturesOf(_expected.Level, _expected.Place);
            _pictures = [.. names.Select(Host.Assets.SpriteOrBlank)];
        }

        var side = Math.Max(Size.X, Size.Y) * painter.PixelsPerUnit;
        foreach (var picture in _pictures)
            painter.Expect(picture.Page, side / (picture.Size.X * picture.PixelsPerUnit));
    }
}
