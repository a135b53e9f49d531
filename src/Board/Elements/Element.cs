using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements;

/// <summary>
/// One thing on the board that is no plain piece or power, with its state and its rules. The board asks it and never
/// knows its kind. What is seen of it is its <see cref="Figure"/>.
/// </summary>
internal abstract class Element(Origin origin)
{
    /// <summary>What a hit is worth to a headless player when it brings an open goal nearer.</summary>
    protected const double GoalStep = 3;

    public GamePlay Level { get; } = origin.Level;

    public Form Form { get; } = origin.Form;

    public ElementKind Kind => Form.Kind;

    /// <summary>Where it stands, or last stood; the first cell of one over several.</summary>
    public BlockManager Cell { get; set; } = null!;

    /// <summary>All cells of one that lies over several, row by row; else none.</summary>
    public IReadOnlyList<BlockManager> Cells { get; set; } = [];

    /// <summary>Its whole shape, also where the board's edge cuts it.</summary>
    public Footprint Shape { get; set; } = Footprint.One;

    public PieceColour Colour { get; set; } = origin.Form.Colour;

    /// <summary>The hits that it still takes. They choose its picture and its sound.</summary>
    public int Layers { get; protected set; } = origin.Form.Layers;

    public bool IsGone { get; set; }

    /// <summary>The settle cycle or the move in which it was last hit.</summary>
    public object? HitIn { get; set; }

    /// <summary>Nothing while nobody shows the level. No rule reads it.</summary>
    public Figure? Figure { get; set; }

    /// <summary>How the board treats it. They may depend on its state.</summary>
    public abstract Traits Traits { get; }

    public abstract ElementLook Look { get; }

    /// <summary>The number that is written on it.</summary>
    public virtual int? Number => null;

    /// <summary>What it adds to the estimate of a skipped bonus.</summary>
    public virtual int BonusPoints => 0;

    /// <summary>It has been given its cells.</summary>
    public virtual void Seated()
    {
    }

    /// <summary>Whether this one of its cells shields a bomb's corner.</summary>
    public virtual bool ShieldsCornerAt(BlockManager cell) => Traits.ShieldsCorners;

    /// <summary>Whether this hit does anything to it. It changes nothing: the headless players ask, too.</summary>
    public virtual bool Takes(in Hit hit) => hit.IsAmong(Traits.Hits, Colour);

    /// <summary>
    /// Reacts to a hit that it takes, as often as <see cref="Traits.HitOnce"/> allows. What takes time holds up the
    /// clearing through <see cref="PieceDestruction.Begin"/>.
    /// </summary>
    public virtual void TakeHit(in Hit hit)
    {
    }

    /// <summary>What a hit that it takes is worth now; a plain piece is worth 0.1, an ordered one 1.5.</summary>
    public virtual double Worth(in Hit hit) => IsWanted ? GoalStep : 1;

    /// <summary>The same in the move after this one, for a player who looks ahead.</summary>
    /// <param name="hit">It may be one that it will not take.</param>
    /// <param name="isHitNow">It takes a hit in this move, and is not gone with it.</param>
    public virtual double WorthNextMove(in Hit hit, bool isHitNow) => Takes(hit) ? Worth(hit) : 0;

    /// <summary>Whether such a player expects one more hit to free its cell.</summary>
    public virtual bool GoesWithNextHit => Layers <= 1;

    /// <summary>Whether a rocket that seeks its own target should fly at this one of its cells.</summary>
    public virtual bool IsWorthRocket(BlockManager cell) =>
        cell == Cell && Takes(new Hit(HitSource.Rocket) { Cell = cell });

    /// <summary>Adds all state beyond colour and layers that decides how the game goes on.</summary>
    public virtual void Hash(ref StateHash hash)
    {
    }

    public virtual Figure MakeFigure() => new(this);

    public override string ToString() => $"{Form} on {Cell}";

    /// <summary>The level asks for its goal, and that is not met yet.</summary>
    protected bool IsWanted => Kind.Goal is { } goal && Level.Goals.Wants(goal);

    /// <summary>Counts for its goal at once.</summary>
    protected void Count() => Level.Goals.Count(Kind.Goal!);

    /// <summary>Counts for its goal, with a flight there.</summary>
    protected void Collect() => Level.Goals.Collect(Kind.Goal!, this);

    /// <summary>Tells its figure of a change that is no hit.</summary>
    /// <param name="deed">Which of its deeds, where it has several.</param>
    protected void Act(int deed = 0) => Level.View.ElementActed(this, deed);

    protected void Remove() => Level.Changes.Remove(this);
}
