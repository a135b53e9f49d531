using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.CakeLockers;

/// <summary>Holds up its column until a hit opens it. Then it falls, and the next hit takes the cake.</summary>
internal sealed class CakeLocker(Origin origin) : Element(origin)
{
    private static readonly Traits Closed =
        new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBeCovered = true };
    private static readonly Traits Open = Closed with { Fall = Fall.Falls, TakesJelly = true, CanBeTraded = true };

    private static readonly ElementLook Locker = new("kitchen/cakelocker-front", "board/locker")
    {
        HitEffect = "locker_object",
        HitSounds = ["cake_Collect", "cake_box_break_Sound"],
        FlightPicture = "board/cake",
        MostHeard = 2,
    };

    public override Traits Traits => Layers > 1 ? Closed : Open;

    public override ElementLook Look => Locker;

    public override void TakeHit(in Hit hit)
    {
        if (--Layers > 0)
        {
            Level.Score.AddScore(hit.IsDirect ? 150 : 100);
            Level.Gravity.Touch(Cell);
            return;
        }

        Level.Score.AddScore(300);
        Collect();
        Remove();
    }

    public override Figure MakeFigure() => new LockerFigure(this);

    private sealed class LockerFigure(CakeLocker locker) : Figure(locker)
    {
        private const float JumpTime = 0.45f;

        private double _landed = -JumpTime;

        public override void OnLanded() => _landed = Now;

        public override void Draw(Brush brush)
        {
            var jump = 0.2f * MathF.Sin(Math.Min(1, (float)(Now - _landed) / JumpTime) * MathF.PI);
            if (Layers < 2)
                brush.Part(Stage.Picture("kitchen/cakelocker-back"));
            if (Layers == 1)
                brush.Part(Stage.Picture("board/cake"), new(0, 0.085f + jump + 0.02f * MathF.Sin(Time * 3)), 0.69f);
            brush.Part(Picture);
        }
    }
}
