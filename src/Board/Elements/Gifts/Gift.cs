using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Gifts;

/// <summary>
/// Belongs to the groups of its colour. Each counts it down; then it opens and leaves a power. Blasts pass it by.
/// </summary>
internal sealed class Gift(Origin origin, int count, int power, WeightedList? surprises) : Element(origin)
{
    private static readonly Traits Wrapped = new(
        Fall.Falls, Hits.Member | Hits.Wave | Hits.Hammer | Hits.Burst | Hits.Rocket)
    {
        JoinsGroups = true,
        CanBeTapped = true,
        CanBeSwapped = true,
        CanBeTraded = true,
    };

    private static readonly ElementLook Box = new("blocks/gift-box-?")
    {
        HitEffect = "gift_tug",
        HitSounds = ["BoxShakeSound"],
        LeaveEffect = "gift_open_?",
        LeaveSound = "Gift_box_break",
        FlightPicture = "blocks/gift-box-?",
        MostHeard = 3,
    };

    private int _left = Math.Max(1, count);

    public override Traits Traits => Wrapped;

    public override ElementLook Look => Box;

    public override int? Number => _left > 0 ? _left : null;

    public override bool Takes(in Hit hit) => _left > 0 && base.Takes(hit);

    public override void TakeHit(in Hit hit)
    {
        if (--_left == 0)
            Level.Crew<GiftCrew>().Load(this);
    }

    public override double Worth(in Hit hit) => (IsWanted ? 2 * GoalStep : 0) + 3.0 / _left;

    public void Untie() => Act();

    public void Open()
    {
        if (IsGone)
            return;
        Collect();
        Surprise.Put(Level, Cell, Surprise.IsPower(power) ? power : Surprise.Draw(surprises, Level.Host.Rules), Colour);
    }

    public override void Hash(ref StateHash hash) => hash.Add(_left | (power << 16));

    public override Figure MakeFigure() => new GiftFigure(this);

    private sealed class GiftFigure(Gift gift) : Figure(gift)
    {
        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            Stage.Dim(GiftCrew.UntieTime, this);
        }

        public override void Draw(Brush brush)
        {
            var share = SinceAct < 5 ? Math.Min(1, SinceAct / GiftCrew.UntieTime) : 0;
            var shake = 7 * share * MathF.Sin(Time * 45);
            brush.Part(Picture, scale: 1 + 0.12f * share, turn: shake);
            brush.Part(Stage.Picture("blocks/gift-lid-?", (int)Element.Colour), new(0, 0.12f * share),
                turn: -70 * share * share * share);
            if (Number is { } number)
                brush.Left(number);
        }
    }
}
