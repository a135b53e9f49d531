using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials;

/// <summary>
/// Lies dark over a level, below its goals and panels, and lets only some cells be seen and tapped. The board is drawn
/// lower meanwhile, so that windows above the level need to know nothing of it.
/// </summary>
internal sealed class BlackBgHelp : UiPlain
{
    private const int BoardOrder = -4;
    private const int DarkOrder = -3;
    private const int LitOrder = -2;
    private const float Darkness = 0.8f;

    private readonly ITutorialStage _stage;

    public BlackBgHelp(ITutorialStage stage)
        : base(stage.Screen)
    {
        _stage = stage;
        Order = DarkOrder;
        CoversWindow = true;
        Tint = new Colour(32 / 255f, 8 / 255f, 37 / 255f);
        Alpha = 0;
        Fill();
        stage.Lower(BoardOrder, this);
        this.FadeTo(Darkness, 0.2);
    }

    /// <summary>The cells that stand out of the dark.</summary>
    public IReadOnlyList<BlockManager> Lit { get; private set; } = [];

    /// <summary>Darkens the board but for these cells.</summary>
    /// <param name="allowed">Lit, and the only cells that can be tapped.</param>
    /// <param name="seen">Lit only.</param>
    /// <param name="group">What the player is to tap.</param>
    public void BlackBgBlock(
        IReadOnlyList<BlockManager> allowed, IEnumerable<BlockManager> seen, IReadOnlyList<BlockManager> group)
    {
        _stage.Level.Input.Allowed = allowed;
        Lit = [.. allowed.Union(seen)];
        _stage.Board.Light(Lit, group, LitOrder);
    }

    /// <summary>Gives the whole board back at once and lets the dark fade.</summary>
    public void BlackBgBlockDisable()
    {
        _stage.Level.Input.Allowed = null;
        this.FadeTo(0, 0.15).OnEnd(Remove);
    }

    /// <summary>Puts all that was lit back to its place among the other pieces.</summary>
    public void Remove()
    {
        if (!IsAlive)
            return;
        _stage.Board.Light([], []);
        Destroy();
    }
}
