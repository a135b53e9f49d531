namespace Marrowbloom.Board.Elements.Common;

/// <summary>Stands while pieces fall past it. A hit does not break it but brings it nearer to its deed.</summary>
internal abstract class Machine(Origin origin) : Element(origin)
{
    private static readonly Traits Standing =
        new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBeCovered = true };

    protected static readonly Traits Uncoverable = Standing with { CanBeCovered = false };

    public override Traits Traits => Standing;
}
