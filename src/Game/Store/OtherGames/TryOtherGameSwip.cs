using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>A strip of pages with a dot for each. It turns back and forth by itself, and by a swipe.</summary>
internal sealed class TryOtherGameSwip : UiRect
{
    private const double Rest = 5;
    private const float Gap = 12;

    private readonly UiImage[] _circles;
    private readonly float _pageWidth;

    private int _direction = 1;

    public TryOtherGameSwip(GameObject parent, Vector2 page, int count)
        : base(parent, "Strip")
    {
        Size = page + new Vector2(0, 44);
        _pageWidth = page.X + Gap;
        var window = new UiClip(this) { Size = page }.From(At.Top).Place(At.Top);
        Pages = new UiRect(window, "Pages") { Size = page };
        var dots = new UiRow(this) { Size = new(0, 28), Gap = 8 }.Place(At.Bottom, 0, 14);
        _circles = [.. Enumerable.Range(0, count).Select(_ => new UiImage(dots, "ui/badge-count") { Size = new(24) })];
        Add<DragArea>().Dragged.Connect(this, way => OnSwipe(-MathF.Sign(way.X)));
        TurnPage(0);
    }

    public UiRect Pages { get; }

    public int Page { get; private set; }

    public void OnSwipe(int direction)
    {
        if (direction == 0 || !InputController.CanInput || Page + direction < 0 || Page + direction >= _circles.Length)
            return;
        InputController.DisableInputForDelay(1);
        TurnPage(direction);
    }

    private void TurnPage(int by)
    {
        Page += by;
        _direction = Page == 0 ? 1 : Page == _circles.Length - 1 ? -1 : _direction;
        Pages.MoveTo(new(-Page * _pageWidth, 0), 0.5).SetEase(Ease.InOutSine);
        foreach (var (i, circle) in _circles.Index())
            circle.Alpha = i == Page ? 1 : 0.3f;
        Cancel(nameof(Rest));
        if (_circles.Length > 1)
            After(Rest, () => TurnPage(_direction), nameof(Rest));
    }
}
