using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Tins;

/// <summary>Falls like a piece and goes with one hit, or with two if it has a lid.</summary>
internal sealed class Tin(Origin origin) : Element(origin)
{
    private static readonly Traits AnyColour = new(Fall.Falls, Hits.AnyGroup | Hits.Direct)
    {
        ShieldsJelly = true,
        CanBeSwapped = true,
        TakesJelly = true,
        CanBeTraded = true,
        CanBeCovered = true,
    };
    private static readonly Traits OneColour = AnyColour with { Hits = Hits.OwnColour | Hits.Direct };

    private static readonly ElementLook Licorice = new("blocks/licorice-tin-1", "blocks/licorice-tin-2")
    {
        HitEffect = "shell_hit",
        HitSounds = ["shellBlastSound", "PopcornChocolatedrops"],
        LeaveEffect = "Shell_break-tin",
        MostHeard = 2,
    };

    private static readonly ElementLook Coloured =
        Licorice with { Pictures = ["blocks/coloured-tin-?"], LeaveEffect = "Shell_break-?" };

    public override Traits Traits => HasColour ? OneColour : AnyColour;

    public override ElementLook Look => HasColour ? Coloured : Licorice;

    public override int BonusPoints => 500;

    private bool HasColour => Colour != PieceColour.None;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(HasColour ? 750 : 500);
        if (--Layers > 0)
            return;
        Collect();
        Remove();
    }
}
