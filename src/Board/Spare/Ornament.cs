using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Spare;

/// <summary>A small living picture in the board's units that no element carries today. It decides nothing.</summary>
internal abstract class Ornament : GameObject
{
    protected Ornament(GameObject parent)
        : base(parent) => Timers = Add(new Clockwork());

    /// <summary>Runs its timers and tasks.</summary>
    protected Component Timers { get; }

    protected double Now => Host.Clock.Game;

    protected void Part(Painter painter, string picture, Vector2 place = default, float scale = 1, float turn = 0) =>
        painter.Turned(Host.Assets.SpriteOrBlank(picture), place, scale / SpriteObject.PictureUnits, turn,
            painter.Shade(Tint));

    private sealed class Clockwork : Component;
}
