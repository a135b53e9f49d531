using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>A house with two nests. Each hit lays an egg; with the second both jump onto the board.</summary>
internal sealed class EggGenerator(Origin origin) : Machine(origin)
{
    private static readonly ElementLook House = new("kitchen/eggmachine")
    {
        HitEffect = "egg_gen_break",
        HitSounds = ["eggLayerBreak"],
    };

    private readonly EggGeneratorCrew _crew = origin.Level.Crew<EggGeneratorCrew>();
    private int _eggs;

    public override ElementLook Look => House;

    public override bool Takes(in Hit hit) => !_crew.EggThrowingDone && base.Takes(hit);

    public override void TakeHit(in Hit hit)
    {
        _eggs = _eggs == 1 ? 2 : 1;
        Level.Score.AddScore(_eggs == 1 ? 100 : 150);
        if (_eggs == 2)
            _crew.Load(this);
    }

    public override double Worth(in Hit hit) => _crew.Remaining > 0 ? 1.5 + _eggs : 0;

    public override bool GoesWithNextHit => false;

    public override void Hash(ref StateHash hash) => hash.Add(_eggs);

    /// <summary>Its nests are empty again, and stay open if it will lay no more.</summary>
    public void Empty()
    {
        _eggs = 0;
        Act();
    }

    public override Figure MakeFigure() => new HouseFigure(this);

    private sealed class HouseFigure(EggGenerator house) : Figure(house)
    {
        private static readonly Vector2 LowerNest = new(0, -36 / 128f);
        private static readonly Colour Faded = Engine.Drawing.Colour.Hex("#B9AFC6");

        private int _eggs;
        private bool _isSpent;

        public override void OnHit(in Hit hit)
        {
            base.OnHit(hit);
            _eggs = Math.Min(2, _eggs + 1);
        }

        public override void OnActed(int deed)
        {
            _eggs = 0;
            _isSpent = house._crew.EggThrowingDone;
            Holder.Make(Gesture.Wobble);
            if (_isSpent)
                Show(Look.HitEffect, "eggLayerBreak");
        }

        public override void OnThrew(Throw thrown)
        {
            base.OnThrew(thrown);
            Stage.Hear("eggOnePlaceToAnother", delay: thrown.Delay);
        }

        public override void Draw(Brush brush)
        {
            brush.Part(Picture, tint: _isSpent ? Faded : null);
            for (var nest = 0; nest < 2 && !_isSpent; nest++)
                brush.Part(Stage.Picture(nest < _eggs ? "kitchen/eggmachine-egg" : "kitchen/eggmachine-door"),
                    LowerNest * nest);
        }
    }
}
