using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.View;

/// <summary>Which picture a piece has, and in which hue its crumbs fly.</summary>
internal sealed class PieceLooks(AssetStore assets)
{
    /// <summary>By colour; the first is for things without one.</summary>
    public static readonly Colour[] Hues =
    [
        Colour.Hex("#FFE9B0"), Colour.Hex("#3EB2FF"), Colour.Hex("#FF9430"), Colour.Hex("#B55CF2"),
        Colour.Hex("#FFD23C"), Colour.Hex("#55D464"), Colour.Hex("#FF4F62"), Colour.Hex("#FF8CC2"),
    ];

    /// <summary>The same for numbers on a light ground.</summary>
    public static readonly Colour[] Inks =
    [
        Colour.Hex("#5A2846"), Colour.Hex("#00547F"), Colour.Hex("#862801"), Colour.Hex("#671F89"),
        Colour.Hex("#784D09"), Colour.Hex("#006400"), Colour.Hex("#760B0B"), Colour.Hex("#750057"),
    ];

    private readonly Sprite?[] _pieces =
    [
        null,
        .. Enumerable.Range(1, 6).Select(colour => assets.Sprite($"board/piece-{colour}")),
        assets.Sprite("icons/order-piece-7"),
    ];

    private readonly Sprite? _spark = assets.Sprite("effects/spark");
    private readonly Sprite?[] _powers = Load(assets, "board/power-");
    private readonly Sprite?[] _badges = Load(assets, "board/badge-");

    public Sprite? PictureOf(BoardPiece piece) =>
        piece.Power != PowerKind.None ? _powers[(int)piece.Power] : _pieces[(int)piece.Colour];

    /// <summary>The colour that a rainbow strikes.</summary>
    public Sprite? MarkOf(BoardPiece piece) => piece.Power == PowerKind.Rainbow ? _pieces[(int)piece.Colour] : null;

    public Sprite? FuseOf(BoardPiece piece) => piece.Power == PowerKind.Bomb ? _spark : null;

    /// <summary>The picture of a power that stands by itself.</summary>
    public Sprite PictureOf(PowerKind power) => _powers[(int)power]!;

    public Sprite? BadgeOf(PowerKind power) => _badges[(int)power];

    private static Sprite?[] Load(AssetStore assets, string path) =>
    [
        null,
        assets.Sprite(path + "vrocket"),
        assets.Sprite(path + "hrocket"),
        assets.Sprite(path + "bomb"),
        assets.Sprite(path + "rainbow"),
    ];
}
