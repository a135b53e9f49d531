using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A present whose lid jumps off and shows coins. Its place is that of its foot.</summary>
public sealed class GiftBox : UiRect
{
    private const float LidTurn = -24;

    private readonly UiImage _coins;
    private readonly UiImage _lid;

    public GiftBox(GameObject parent, float size, bool isOpen = false)
        : base(parent, "Gift")
    {
        Size = new(size);
        Pivot = new(0.5f, 0.1f);
        _coins = new UiImage(this, "ui/coins-2") { Size = new(size * 0.72f), IsOn = isOpen };
        _coins.Place(At.Middle, 0, size * 0.17f);
        _ = new UiImage(this, "ui/gift-box") { Size = Size };
        _lid = new UiImage(this, "ui/gift-lid") { Size = Size };
        if (isOpen)
            (_lid.Position, _lid.Turn) = (LidAside, LidTurn);
    }

    private Vector2 LidAside => Size * new Vector2(0.5f, 0.26f);

    public void Open()
    {
        Punch(new(0.2f), 0.6, swings: 2);
        _lid.MoveTo(LidAside, 0.35).SetEase(Ease.OutBack);
        _lid.TurnTo(LidTurn, 0.35).SetEase(Ease.OutBack);
        _coins.IsOn = true;
        _coins.SlideFrom(new(0, -Size.Y * 0.25f));
    }
}
