using System.Runtime.CompilerServices;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>Draws the game's picture onto the window or a render target, with one draw call a batch.</summary>
internal sealed class Renderer(GraphicsDevice device, PagesAhead? ahead = null) : IDisposable
{
    private static readonly VertexDeclaration Layout = new(
        Unsafe.SizeOf<Vertex>(),
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0));

    private const int MostSceneryQuads = 4;

    // below it the sampling takes the first smaller copy anyway
    internal const float SmallScale = 0.59f;

    private readonly SpriteEffect _effect = new(device);
    private readonly PageTextures _textures = new(device, ahead);
    private readonly SamplerState _sampling = MakeSampling();
    private DynamicVertexBuffer? _vertices;
    private IndexBuffer? _indices;
    private int _room;

    /// <inheritdoc cref="PageTextures.Made"/>
    public long TexturesMade => _textures.Made;

    /// <summary>Of a texture's smaller copies takes the nearest, rather a larger one: outlines stay crisp.</summary>
    public static SamplerState MakeSampling() => new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MipMapLevelOfDetailBias = -.25f,
    };

    public void Draw(DrawList picture)
    {
        // PERF: making a texture waits for all that the driver has still to draw, so new ones come before any drawing.
        foreach (ref readonly var batch in picture.Batches)
            _textures.Get(batch.Page, IsSmall(picture, batch));
        device.Clear(Color.Black);
        if (picture.Batches.IsEmpty)
            return;
        MakeRoom(picture.QuadCount);
        _vertices!.SetData(picture.Vertices, 0, picture.QuadCount * 4, SetDataOptions.Discard);
        device.SetVertexBuffer(_vertices);
        device.Indices = _indices;
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = _sampling;
        _effect.CurrentTechnique.Passes[0].Apply();
        foreach (ref readonly var batch in picture.Batches)
        {
            device.Textures[0] = _textures.Get(batch.Page, IsSmall(picture, batch));
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.FirstQuad * 6, batch.QuadCount * 2);
        }
        _textures.EndPicture(picture.Expected);
    }

    public void Dispose()
    {
        _textures.Dispose();
        _sampling.Dispose();
        _vertices?.Dispose();
        _indices?.Dispose();
        _effect.Dispose();
    }

    // Sceneries are as sharp as the largest window needs, and one picture fills their page: smaller windows do with
    // less. Other pages hold pictures for many sizes.
    public static bool IsSmall(DrawList picture, in Batch batch)
    {
        if (!batch.Page.IsScaled || batch.QuadCount > MostSceneryQuads)
            return false;
        var page = new System.Numerics.Vector2(batch.Page.Width, batch.Page.Height);
        for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
        {
            var (first, last) = (picture.Vertices[quad * 4], picture.Vertices[quad * 4 + 2]);
            if ((last.Place - first.Place).Length() > ((last.Texture - first.Texture) * page).Length() * SmallScale)
                return false;
        }

        return true;
    }

    private void MakeRoom(int quads)
    {
        if (quads <= _room)
            return;
        _room = Math.Max(quads * 3 / 2, 1024);
        _vertices?.Dispose();
        _vertices = new DynamicVertexBuffer(device, Layout, _room * 4, BufferUsage.WriteOnly);
        _indices?.Dispose();
        _indices = new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, _room * 6, BufferUsage.WriteOnly);
        var indices = new int[_room * 6];
        for (int i = 0, corner = 0; i < indices.Length; i += 6, corner += 4)
        {
            indices[i] = indices[i + 3] = corner;
            indices[i + 1] = corner + 1;
            indices[i + 2] = indices[i + 4] = corner + 2;
            indices[i + 5] = corner + 3;
        }

        _indices.SetData(indices);
    }
}
