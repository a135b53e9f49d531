using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

/// <summary>
/// Leads back to the player's level when the view has left it: the player's frame, whose tip points the way.
/// </summary>
internal sealed class FrameButton : UiRect
{
    private const double WayBack = 1.1;

    private static readonly Vector2 PinSize = new(92, 115);

    private readonly EpisodeScrollManager _scroll;
    private readonly GatedButton _button;
    private readonly UiImage _pin;
    private readonly UiRect _picture;
    private int _side;

    public FrameButton(GameObject parent, EpisodeScrollManager scroll)
        : base(parent)
    {
        _scroll = scroll;
        Size = PinSize;
        _button = new GatedButton(this, "", PinSize, OnFramePressed) { Delay = 0, IsOn = false };
        _picture = new PlayerPicture(_button.Face, 66);
        _pin = new UiImage(_button.Face, "ui/avatar-frame") { Size = PinSize };
        scroll.Scrolled.Connect(this, Show);
        Show();
    }

    private void Show()
    {
        var side = _scroll.SideOf(_scroll.Reached);
        if (side == _side)
            return;
        _side = side;
        if (side == 0)
        {
            _button.ScaleTo(0, 0.15).OnEnd(() => _button.IsOn = _side != 0); // the view may have left it again
            return;
        }

        _pin.Turn = side > 0 ? 180 : 0;
        _picture.Position = new(0, side > 0 ? -12 : 12);
        _button.IsOn = true;
        _button.Scale = new(0.01f);
        _button.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
    }

    private void OnFramePressed() => _scroll.BringThisLevelToCenter(_scroll.Reached, WayBack);
}
