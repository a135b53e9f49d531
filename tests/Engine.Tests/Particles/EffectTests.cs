using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tests.Particles;

/// <summary>What becomes of an effect, and of pooled objects in general, when their time or their owner ends.</summary>
public sealed class EffectTests
{
    private static readonly Spray Crumbs = new() { Pictures = ["board/piece-1"], Count = 10, Life = (0.5f, 0.5f), Speed = (1, 1) };

    private readonly GameHost _host = new();
    private readonly EffectPlayer _effects;

    public EffectTests() => _effects = new EffectPlayer(
        new GameObject(_host.Root), new Dictionary<string, EffectKind> { ["crumbs"] = new(1, Crumbs) });

    [Fact]
    public void An_effect_is_unseen_with_its_owner_lives_its_time_and_is_used_again()
    {
        var owner = new GameObject(_host.Root);
        var effect = _effects.Play(owner, "crumbs", new(1, 2))!;
        _host.Run(0.25);
        Assert.Equal(10, _host.Draw().QuadCount);
        owner.IsOn = false;
        Assert.Equal(0, _host.Draw().QuadCount);
        owner.IsOn = true;
        Assert.Equal(10, _host.Draw().QuadCount);
        _host.Run(0.5);
        Assert.Equal((true, 0), (effect.IsShown, _host.Draw().QuadCount));
        _host.Run(0.25);
        Assert.False(effect.IsShown);

        var next = _effects.Play(owner, "crumbs", new(1, 2));
        Assert.NotSame(effect, next);
        _host.Step();
        Assert.Same(effect, _effects.Play(owner, "crumbs", new(1, 2)));
        owner.Destroy();
        Assert.Equal((false, 0), (effect.IsShown, _host.LiveWork));
        Assert.Null(_effects.Play(_host.Root, "unknown", default));
    }

    [Fact]
    public void An_effect_follows_a_piece_until_that_is_recycled()
    {
        var pieces = new Pool<GameObject>(_host.Root, static home => new GameObject(home));
        var piece = pieces.Take();
        var effect = _effects.Play(_host.Root, "crumbs", new(0, 1), follow: piece)!;
        piece.Position = new(3, 0);
        Assert.Equal(new Vector2(3, 1), effect.WorldPosition);
        pieces.Give(piece);
        _host.Step();
        pieces.Take().Position = new(5, 5);
        Assert.Equal((new Vector2(3, 1), true), (effect.WorldPosition, effect.IsShown));
    }

    [Fact]
    public void What_is_given_back_ends_its_work_and_comes_again_in_the_next_step()
    {
        var pieces = new Pool<GameObject>(_host.Root, static home => new GameObject(home));
        var piece = pieces.Take();
        Ref<GameObject> kept = piece;
        piece.Scale = new(2);
        piece.Lift(5, _host.Root);
        piece.MoveTo(new(1, 1), 1).OnEnd(() => Assert.Fail("it was given back"));
        pieces.Give(piece);
        pieces.Give(piece);
        Assert.Equal((1, null), (_host.LiveWork, kept.Value)); // the lift is its owner's
        Assert.NotSame(piece, pieces.Take());
        _host.Step();
        Assert.Same(piece, pieces.Take());
        Assert.NotSame(piece, pieces.Take());
        Assert.Equal((Vector2.One, true), (piece.Scale, piece.IsShown));
        Assert.False(DrawOrder.IsAbove(piece, new GameObject(_host.Root) { Order = 1 }));
        _host.Run(2);
    }

    [Fact]
    public void A_trail_grows_behind_its_leader_and_fades_when_that_is_gone()
    {
        var star = new GameObject(_host.Root);
        new TrailObject(_host.Root, star) { Seconds = 0.1 };
        for (var i = 0; i < 30; i++)
        {
            star.Position = new(i * 0.1f, 0);
            _host.Step();
            _host.Draw();
        }

        // as many bands, each with two soft sides, as steps in a tenth of a second; the newest at the star
        Assert.InRange(_host.Draw().QuadCount / 3, 4, 6);
        Assert.Equal(320 + 2.9f * 113.6f, _host.Draw().Vertices.Take(4 * 18).Max(corner => corner.Place.X), 1f);
        star.Destroy();
        _host.Run(0.1);
        Assert.Equal(0, _host.Draw().QuadCount);
    }
}
