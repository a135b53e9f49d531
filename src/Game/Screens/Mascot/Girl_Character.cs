using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Mascot;

/// <summary>
/// Marlo beside the board, where there is room for him and no lesson needs him. He hears of the level's moments, and
/// stays calm: the board has the player's eye.
/// </summary>
internal sealed class Girl_Character(GamePlay level) : Component
{
    private const float LeastSide = 56;
    private const string Idle = nameof(MascotMoment.StartUserIdleMode);

    private bool _hasRoom;

    public MarloFigure Figure { get; private set; } = null!;

    public Signal<MascotMoment> Heard { get; } = new();

    /// <summary>Makes his figure in a display that was just built.</summary>
    public void Enter(UiRect display)
    {
        Figure = new MarloFigure(display);
        display.Add(new Watcher(Follow));
    }

    public void Stand((Vector2 Foot, float Side) spot)
    {
        _hasRoom = spot.Side >= LeastSide;
        (Figure.Position, Figure.Scale) = (spot.Foot, new(MathF.Max(LeastSide, spot.Side) / MarloFigure.Side));
        Figure.IsOn = _hasRoom && !level.IsTaught;
    }

    public void React(MascotMoment moment) => Heard.Emit(moment);

    /// <summary>
    /// The name of a clip, in its form for wide screens where it has one; null if he has no such clip.
    /// </summary>
    public string? GetAnimationName(string name) =>
        !Host.View.IsPortrait && Figure.Animator.Has(name + "_L") ? name + "_L"
        : Figure.Animator.Has(name) ? name : null;

    protected override void OnShow()
    {
        Listen(Host.Pointer.Pressed, () => Cancel(Idle));
        Listen(
            Host.Pointer.Released,
            () => After(Host.Effects.Next(5f, 8f), () => React(MascotMoment.StartUserIdleMode), Idle));
    }

    private void Follow()
    {
        var isThere = _hasRoom && !level.IsTaught;
        if (isThere == Figure.IsOn)
            return;
        (Figure.IsOn, Figure.Alpha) = (isThere, 0);
        Figure.FadeTo(1, 0.3);
    }
}
