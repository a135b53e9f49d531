using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>The small film of a tip, again and again: its pictures drop in, gather and become another.</summary>
internal sealed class TipScene : UiImage
{
    private const double Round = 2.9;

    private readonly HouseTip _tip;

    public TipScene(GameObject parent, HouseTip tip)
        : base(parent, "ui/well")
    {
        _tip = tip;
        Size = new(Panel.ContentWidth, 190);
        Play();
        Every(Round, Round, Play);
    }

    private void Play()
    {
        var take = new UiRect(this, "Take");
        var size = MathF.Min(120, (Size.X - 40) / _tip.Before.Length);
        foreach (var (i, picture) in _tip.Before.Index())
        {
            var piece = new UiImage(take, picture) { Size = new(size), Scale = new(0.01f) };
            piece.Position = new((i - (_tip.Before.Length - 1) / 2f) * size, 0);
            piece.ScaleTo(1, 0.3).SetEase(Ease.OutBack).SetDelay(i * 0.06);
            piece.MoveTo(Vector2.Zero, 0.3).SetEase(Ease.InBack).SetDelay(1.2).OnEnd(piece.Destroy);
        }

        take.After(1.5, () =>
        {
            var result = new UiImage(take, _tip.After) { Size = new(144), Scale = new(0.4f) };
            result.ScaleTo(1, 0.35).SetEase(Ease.OutBack);
            Petals.Spark(result);
        });
        take.FadeTo(0, 0.2).SetDelay(Round - 0.2).OnEnd(take.Destroy);
    }
}
