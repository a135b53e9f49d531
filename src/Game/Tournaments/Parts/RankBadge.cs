using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>A medal for the first three places, a disc with the number for the others.</summary>
public sealed class RankBadge : UiImage
{
    private readonly UiText _number;

    public RankBadge(GameObject parent, int rank, float size)
        : base(parent)
    {
        Size = new(size);
        var style = Ink.Rimmed(size * 0.56f, size * 0.05f, Ink.Blue);
        _number = new UiText(this, "", style) { Size = new(size * 0.66f), LeastSize = size * 0.26f };
        Show(rank);
    }

    public void Show(int rank)
    {
        var hasMedal = Ranks.MetalOf(rank) is not null;
        Sprite = Host.Assets.Sprite(hasMedal ? $"icons/medal-{rank}" : "icons/rank-disc");
        _number.Text = hasMedal ? "" : Numbers.Narrow(rank);
    }
}
