using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Juicers;

/// <summary>One hit fills it, the second loads it. Then it pours as soon as there is an empty glass for it.</summary>
internal sealed class Juicer(Origin origin) : Machine(origin)
{
    private static readonly ElementLook Jug = new("kitchen/juicer")
    {
        HitSounds = ["juiceMachineFill"],
        ActEffect = "mixer_splash",
        ActSound = "juiceSplash",
    };

    private int _hits;

    public bool IsFull => _hits > 0;

    public bool IsLoaded => _hits > 1;

    public override ElementLook Look => Jug;

    public override bool Takes(in Hit hit) => !IsLoaded && base.Takes(hit);

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(150);
        _hits++;
        if (IsLoaded)
            Level.Crew<JuicerCrew>().Load(this);
    }

    public override double Worth(in Hit hit) => IsLoaded || !Level.Goals.Wants(IngredientKind.Asked) ? 0
        : Level.Elements.All.Exists(static other => other is EmptyGlass) ? GoalStep + 2 * _hits : 1;

    public override bool IsWorthRocket(BlockManager cell) => Level.Goals.Wants(IngredientKind.Asked);

    public void Pour(BlockManager glass)
    {
        _hits = 0;
        Act();
        Level.Throws.Send(this, new Throw(glass, 1.05, static cell => (cell.Piece?.Element as EmptyGlass)?.Fill())
        {
            Picture = "kitchen/juicer-splash",
            Curve = Curves.SlerpTestPinkWormCommon,
            LandEffect = "glass_fill",
            LandSound = "glassFill",
        });
    }

    public override void Hash(ref StateHash hash) => hash.Add(_hits);

    public override Figure MakeFigure() => new JugFigure(this);

    private sealed class JugFigure(Juicer juicer) : Figure(juicer)
    {
        private const float FillTime = 0.3f;
        private const float PourTime = 0.6f;

        private bool _isFull;
        private bool _isLoaded;

        public override void Refresh()
        {
            base.Refresh();
            (_isFull, _isLoaded) = (juicer.IsFull, juicer.IsLoaded);
        }

        // a loaded one bubbles over while it waits for a glass
        public override void Draw(Brush brush)
        {
            var juice = _isLoaded ? 1 : _isFull ? Math.Min(1, SinceHit / FillTime) : 1 - SinceAct / FillTime;
            var shake = new Vector2(_isLoaded ? 0.012f * MathF.Sin(Time * 42) : 0, 0);
            var lid = _isLoaded
                ? 8 + 7 * MathF.Sin(Time * 19) : 35 * MathF.Sin(Math.Min(1, SinceAct / PourTime) * MathF.PI);
            brush.Part(Picture, shake);
            if (juice > 0)
                brush.Part(Stage.Picture("kitchen/juicer-juice"), shake, juice);
            brush.Part(Stage.Picture("kitchen/juicer-lid"), shake, turn: lid);
        }
    }
}
