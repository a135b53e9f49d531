using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Has the garden behind the current level made ready where its player is about to press Play.</summary>
internal sealed class SceneryAhead(GameObject parent) : UiExpected(parent)
{
    private (int Level, string? Place) _expected;

    protected override void Draw(Painter painter)
    {
        var next = (UserProfile.CurrentLevel, UserProfile.IsMainMap ? null : LevelPlan.Running?.Scenery);
        if (next != _expected)
        {
            _expected = next;
            Pictures = [.. LevelScenery.PicturesOf(_expected.Level, _expected.Place).Select(Host.Assets.SpriteOrBlank)];
        }

        base.Draw(painter);
    }
}
