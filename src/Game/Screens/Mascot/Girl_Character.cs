using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Mascot;

/// <summary>
/// Marlo beside the powers, where no lesson needs him. He hears of the level's moments, and stays calm: the board has
/// the player's eye.
/// </summary>
internal sealed class Girl_Character(GamePlay level) : Component
{
    private const string Idle = nameof(MascotMoment.StartUserIdleMode);

    private bool _isThere;

    public MarloFigure Figure { get; private set; } = null!;

    public Signal<MascotMoment> Heard { get; } = new();

    // lessons, the celebration and the windows at a level's end show him themselves
    private bool IsWanted => level is { IsTaught: false, AskedOnce: false, Outcome: null };

    /// <summary>Makes his figure in a display that was just built.</summary>
    public void Enter(UiRect display, DisplayShape shape)
    {
        Figure = new MarloFigure(display) { Scale = new(shape.MarlosSide / MarloFigure.Side) }
            .Place(shape.IsUpright ? At.Bottom : At.BottomRight, shape.MarlosFeet.X, shape.MarlosFeet.Y);
        // whatever the garden has there, he stands on ground
        var mound = new UiImage(Figure, "creatures/marlo-mound") { Size = new(218, 82), Position = new(0, -23) };
        mound.SetSiblingIndex(0);
        Figure.IsOn = _isThere = IsWanted;
        display.Add(new Watcher(Follow));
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
        if (_isThere == IsWanted)
            return;

        _isThere = !_isThere;
        Figure.StopTweens();
        if (!Figure.IsOn)
            (Figure.IsOn, Figure.Alpha) = (true, 0);
        Figure.FadeTo(_isThere ? 1 : 0, 0.3).OnEnd(() => Figure.IsOn = _isThere);
    }
}
