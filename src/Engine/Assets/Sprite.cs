using System.Numerics;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// A picture on an atlas page. Places and sizes are in the picture's own units, from its top left corner with y
/// downwards: 128 units are a board cell wide, one unit of the interface kit is one unit of the screen.
/// </summary>
public sealed class Sprite
{
    internal static readonly Sprite Blank = new()
    {
        Name = "",
        Page = new("blank", 1, 1, "", static _ => { }),
        Source = new(0, 0, 1, 1),
        Size = Vector2.One,
        Offset = Vector2.Zero,
        Extent = Vector2.One,
        Pivot = new(0.5f),
    };

    /// <summary>Path without extension, as in <c>board/piece-1</c>.</summary>
    public required string Name { get; init; }

    public required AtlasPage Page { get; init; }

    /// <summary>Where the picture lies on its page, without its empty margins.</summary>
    public required PixelArea Source { get; init; }

    /// <summary>The whole picture, empty margins included.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Where <see cref="Source"/> begins within the whole picture.</summary>
    public required Vector2 Offset { get; init; }

    /// <summary>What <see cref="Source"/> covers of the whole picture.</summary>
    public required Vector2 Extent { get; init; }

    /// <summary>The point about which the picture turns and grows; its middle if the artist chose none.</summary>
    public required Vector2 Pivot { get; init; }

    /// <summary>
    /// The fixed edges of a picture that is made to be stretched. Such pictures have no margins cut off.
    /// </summary>
    public SliceEdges? Slice { get; init; }

    /// <summary>The picture without its colours, for what is not earned yet. It comes from a page of its own.</summary>
    public Sprite Grey => field ??= On(Page.Grey);

    public float PixelsPerUnit => Source.Width / Extent.X;

    /// <summary>The top left corner of <see cref="Source"/> as texture coordinates.</summary>
    public Vector2 TextureStart => new Vector2(Source.X, Source.Y) * Page.Texel;

    /// <summary>The bottom right corner of <see cref="Source"/> as texture coordinates.</summary>
    public Vector2 TextureEnd => new Vector2(Source.X + Source.Width, Source.Y + Source.Height) * Page.Texel;

    /// <summary>The same picture from another page that is laid out alike.</summary>
    public Sprite On(AtlasPage page) => new()
    {
        Name = Name,
        Page = page,
        Source = Source,
        Size = Size,
        Offset = Offset,
        Extent = Extent,
        Pivot = Pivot,
        Slice = Slice,
    };
}
