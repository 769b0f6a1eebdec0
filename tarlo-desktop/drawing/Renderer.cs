/*
 * Turns a DrawList into one array of corners and one of indices, cut into batches that each need a
 * single device state, and draws them. collect walks the commands; addMesh and addText append
 * geometry, and begin makes room for it and joins it to the last batch where the state is the
 * same. upload then copies the arrays to the graphics card, and send replays the batches, so it
 * needs both steps before it. Positions stay in stage units until send's projection. Masks are
 * counted in the stencil buffer, which must hold 0 where the first mask is drawn.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Tarlo.Layout;
using Tarlo.Toolkit;
using Color = Microsoft.Xna.Framework.Color;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector3 = Microsoft.Xna.Framework.Vector3;

namespace Tarlo.Desktop;

/// <summary>Draws the toolkit's list in its order, neighbours of one kind together.</summary>
internal sealed class Renderer(GraphicsDevice device) : IDisposable
{
    internal struct Batch
    {
        /// <summary>
        /// The textures are compared by reference in begin, so glyphs on one atlas page share a
        /// batch.
        /// </summary>
        public Texture2D texture;
        public BlendMode blend;
        /// <summary>
        /// Left, top, right and bottom edges in stage units, not a width and height.
        /// </summary>
        public Vector4 clip;
        /// <summary>Draw where the mask has this depth.</summary>
        public int depth;
        /// <summary>Instead of colours: raise the depth under the shape, or take the shape away again.</summary>
        public DrawKind mask;
        /// <summary>
        /// Both count indices, not triangles: three make one triangle.
        /// </summary>
        public int start, count;
    }

    /// <summary>
    /// Source times target, plus the target times what the source's alpha leaves. Half-transparent
    /// black gives 0 + 0.5 of the target, and a fully transparent source changes nothing. The
    /// target's own alpha is kept, as in the two states below.
    /// </summary>
    private static readonly BlendState multiply = new()
    {
        ColorSourceBlend = Blend.DestinationColor, ColorDestinationBlend = Blend.InverseSourceAlpha,
        AlphaSourceBlend = Blend.Zero, AlphaDestinationBlend = Blend.One,
    };
    private static readonly BlendState screen = new()
    {
        ColorSourceBlend = Blend.One, ColorDestinationBlend = Blend.InverseSourceColor,
        AlphaSourceBlend = Blend.Zero, AlphaDestinationBlend = Blend.One,
    };
    private static readonly BlendState add = new()
    {
        ColorSourceBlend = Blend.One, ColorDestinationBlend = Blend.One,
        AlphaSourceBlend = Blend.Zero, AlphaDestinationBlend = Blend.One,
    };
    /// <summary>
    /// Mask batches pass through the same drawing calls but may change only the stencil, never a
    /// colour.
    /// </summary>
    private static readonly BlendState nothing = new() { ColorWriteChannels = ColorWriteChannels.None };
    /// <summary>From one size of a picture, the sharper one: mixing two sizes blurs, and costs a quarter of a frame.</summary>
    internal static readonly SamplerState sharp = new()
    {
        Filter = TextureFilter.LinearMipPoint, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp, MipMapLevelOfDetailBias = -0.5f,
    };
    /// <summary>
    /// No culling, since a matrix that mirrors a quad turns its winding round. The scissor test is
    /// what makes a batch's clip work.
    /// </summary>
    internal static readonly RasterizerState cut = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    public TextureStore textures { get; } = new(device);

    private readonly GlyphAtlas _glyphs = new(device);
    private readonly Texture2D _white = makeWhite(device);
    private readonly BasicEffect _effect = new(device) { TextureEnabled = true, VertexColorEnabled = true };
    /// <summary>
    /// Pixels with an alpha of 100 or less out of 255 are dropped before they reach the stencil, so
    /// a mask follows the outline of a picture or letter instead of its rectangle.
    /// </summary>
    private readonly AlphaTestEffect _shapes = new(device) { VertexColorEnabled = true, AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 100 };
    private readonly List<Batch> _batches = [];
    /// <summary>The depth before each mask that is in force, and the area of its shape.</summary>
    private readonly List<(int depth, Vector4 area)> _masks = [];
    /// <summary>
    /// Kept from frame to frame, as a new state for each batch would be garbage in each frame.
    /// </summary>
    private readonly Dictionary<(int depth, DrawKind mask), DepthStencilState> _stencils = [];

    private VertexPositionColorTexture[] _vertices = new VertexPositionColorTexture[8192];
    private int[] _indices = new int[16384];
    private int _vertexCount, _indexCount;
    private DynamicVertexBuffer? _vertexBuffer;
    private DynamicIndexBuffer? _indexBuffer;

    /// <summary>Draws into a part of the present target; <paramref name="area"/> shows the whole stage.</summary>
    public void draw(DrawList list, Rectangle area)
    {
        // Comes before collect: it may dispose atlas pages, and batches collected earlier would
        // still point to them.
        _glyphs.tidy();
        float scale = area.Width / Stage.width;
        collect(list, scale);
        if (_indexCount == 0)
            return;
        upload();
        send(area);
    }

    /// <summary>The pictures that the last list has become, in their order, and the corners that they index.</summary>
    internal ReadOnlySpan<Batch> batches => CollectionsMarshal.AsSpan(_batches);
    /// <summary>
    /// The whole array: what lies past the corners in use is left from earlier lists or still zero.
    /// The batches' ranges in the indices tell what counts.
    /// </summary>
    internal ReadOnlySpan<VertexPositionColorTexture> vertices => _vertices;
    internal ReadOnlySpan<int> indices => _indices;

    /// <summary>Draws what was uploaded last. Alone, it is what the graphics library takes for a frame.</summary>
    internal void send(Rectangle area)
    {
        float scale = area.Width / Stage.width;
        Viewport viewport = device.Viewport;
        // From stage units to pixels of the target, moved to the area's corner, then to the
        // device's range with y pointing down.
        Matrix projection = Matrix.CreateScale(scale, scale, 1) * Matrix.CreateTranslation(area.X, area.Y, 0)
            * Matrix.CreateOrthographicOffCenter(0, viewport.Width, viewport.Height, 0, 0, 1);
        _effect.Projection = _shapes.Projection = projection;
        device.RasterizerState = cut;
        device.SamplerStates[0] = sharp;
        // A texture made since the last frame has taken the place of the one that the device believes to be there.
        device.Textures[0] = null;
        // Set anew each time, because upload may have replaced a buffer that was too small.
        device.SetVertexBuffer(_vertexBuffer);
        device.Indices = _indexBuffer;
        foreach (ref Batch batch in CollectionsMarshal.AsSpan(_batches))
            draw(batch, area, scale);
        // Without this the last batch's clip would go on cutting whatever is drawn next with the
        // scissor test on.
        device.ScissorRectangle = new Rectangle(0, 0, viewport.Width, viewport.Height);
    }

    private void draw(in Batch batch, Rectangle area, float scale)
    {
        // Each edge is rounded by itself, not the width, so clips that share an edge meet on the
        // same pixel. At a scale of 1.3, a clip from 10 to 21 covers pixels 13 to 27, and a
        // neighbour that begins at 21 begins at 27.
        int left = area.X + (int)MathF.Round(batch.clip.X * scale), top = area.Y + (int)MathF.Round(batch.clip.Y * scale);
        int right = area.X + (int)MathF.Round(batch.clip.Z * scale), bottom = area.Y + (int)MathF.Round(batch.clip.W * scale);
        if (right <= left || bottom <= top)
            return;
        device.ScissorRectangle = new Rectangle(left, top, right - left, bottom - top);
        device.DepthStencilState = stencil(batch.depth, batch.mask);
        device.BlendState = batch.mask != DrawKind.Mesh ? nothing : batch.blend switch
        {
            BlendMode.Add => add,
            BlendMode.Multiply => multiply,
            BlendMode.Screen => screen,
            _ => BlendState.AlphaBlend,
        };
        // Only the shape needs the alpha test. Its end is a plain white quad, and the stencil test
        // picks the pixels to lower.
        if (batch.mask == DrawKind.MaskShape)
        {
            _shapes.Texture = batch.texture;
            _shapes.CurrentTechnique.Passes[0].Apply();
        }
        else
        {
            _effect.Texture = batch.texture;
            _effect.CurrentTechnique.Passes[0].Apply();
        }
        // The indices already count from the start of the whole vertex buffer, hence the base of
        // 0.
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.start, batch.count / 3);
    }

    /// <summary>
    /// Draws only where the stencil equals depth. A shape at depth 0 lifts its pixels to 1, and
    /// where its triangles overlap the second one no longer finds 0, so nothing is lifted twice.
    /// The end is drawn with depth 1 and brings them back to 0.
    /// </summary>
    private DepthStencilState stencil(int depth, DrawKind mask)
    {
        if (_stencils.TryGetValue((depth, mask), out DepthStencilState? state))
            return state;
        state = new DepthStencilState
        {
            DepthBufferEnable = false,
            StencilEnable = true,
            StencilFunction = CompareFunction.Equal,
            ReferenceStencil = depth,
            StencilPass = mask switch { DrawKind.MaskShape => StencilOperation.Increment, DrawKind.MaskEnd => StencilOperation.Decrement, _ => StencilOperation.Keep },
        };
        _stencils.Add((depth, mask), state);
        return state;
    }

    // ---- from the toolkit's list to vertices ----

    private void collect(DrawList list, float scale)
    {
        _batches.Clear();
        _masks.Clear();
        _vertexCount = _indexCount = 0;
        // The depth is the stencil value that the next batch must find; shapeStart is the first
        // corner of the mask shape being collected.
        int depth = 0, shapeStart = 0;
        DrawKind mask = DrawKind.Mesh;
        for (int i = 0; i < list.commandCount; i++)
        {
            ref DrawCommand command = ref list.commands[i];
            switch (command.kind)
            {
                // Between MaskShape and MaskContent, meshes and texts come here with mask still
                // set, and so become part of the shape.
                case DrawKind.Mesh:
                    addMesh(list, command, depth, mask);
                    break;
                case DrawKind.Text:
                    addText(command, scale, depth, mask);
                    break;
                case DrawKind.MaskShape:
                    mask = DrawKind.MaskShape;
                    shapeStart = _vertexCount;
                    break;
                case DrawKind.MaskContent:
                    // Outside an inverted shape the depth has stayed as it was.
                    mask = DrawKind.Mesh;
                    _masks.Add((depth, areaFrom(shapeStart)));
                    // The shape has lifted its pixels either way. From depth 0, normal content is
                    // drawn at 1, inside the shape, and inverted content at 0, outside it.
                    depth = command.inverted ? depth : depth + 1;
                    break;
                // Masks end in the reverse order of their beginning, and each end needs its
                // MaskContent before it, or the list of masks is empty here. The quad looks for
                // depth + 1 for inverted masks too, as that is what the shape has left. Its clip
                // has to cover the shape's, or lifted pixels stay behind.
                case DrawKind.MaskEnd:
                    (depth, Vector4 area) = _masks[^1];
                    _masks.RemoveAt(_masks.Count - 1);
                    begin(_white, BlendMode.Normal, command.clip, depth + 1, DrawKind.MaskEnd, 4, 6);
                    quad(Matrix3x2.Identity, area.X, area.Y, area.Z, area.W, 0, 0, 1, 1, Color.White);
                    break;
            }
        }
    }

    /// <summary>What the vertices since then cover: a mask is taken away where it was drawn, not over the whole stage.</summary>
    private Vector4 areaFrom(int start)
    {
        // A shape without corners has lifted nothing; the empty area makes a quad without size.
        if (start == _vertexCount)
            return default;
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = start; i < _vertexCount; i++)
            (least, most) = (Vector3.Min(least, _vertices[i].Position), Vector3.Max(most, _vertices[i].Position));
        // One unit more on each side, so that no pixel on the rim is missed. The excess does no
        // harm where the stencil hasn't been lifted.
        return new Vector4(least.X - 1, least.Y - 1, most.X + 1, most.Y + 1);
    }

    private void addMesh(DrawList list, in DrawCommand command, int depth, DrawKind mask)
    {
        Texture2D? texture = command.texture == null ? _white : textures.get(command.texture, command.greyed);
        if (texture == null || command.count == 0)
            return;
        // The command's corners are copied as one range, from its least index to its greatest, and
        // its indices are moved along. With 100 corners collected, the indices 40, 41, 42, 40, 42,
        // 43 copy corners 40 to 43 with a shift of 60 and become 100, 101, 102, 100, 102, 103.
        int least = int.MaxValue, most = 0;
        foreach (int index in list.indices.AsSpan(command.start, command.count))
        {
            least = Math.Min(least, index);
            most = Math.Max(most, index);
        }
        begin(texture, command.blend, command.clip, depth, mask, most - least + 1, command.count);
        int shift = _vertexCount - least;
        for (int i = least; i <= most; i++)
        {
            ref Vertex vertex = ref list.vertices[i];
            _vertices[_vertexCount++] = new VertexPositionColorTexture(new Vector3(vertex.x, vertex.y, 0),
                colorOf(vertex.color, command.greyed, 1), new Microsoft.Xna.Framework.Vector2(vertex.u, vertex.v));
        }
        for (int i = 0; i < command.count; i++)
            _indices[_indexCount++] = list.indices[command.start + i] + shift;
    }

    /// <summary>
    /// Three passes over the whole run, shadow, outline, fill, so no letter's outline covers its
    /// neighbour's fill. The shadow is as wide as the outline. The lowest byte of a colour is its
    /// alpha, and a pass that would be invisible is left out.
    /// </summary>
    private void addText(in DrawCommand command, float scale, int depth, DrawKind mask)
    {
        GlyphRun run = command.run!;
        if ((run.shadowColor & 0xFF) != 0)
            addGlyphs(command, scale, depth, mask, run.stroke, run.shadowColor, run.shadowX, run.shadowY);
        if (run.stroke > 0 && (run.strokeColor & 0xFF) != 0)
            addGlyphs(command, scale, depth, mask, run.stroke, run.strokeColor, 0, 0);
        addGlyphs(command, scale, depth, mask, 0, 0, 0, 0);
    }

    private void addGlyphs(in DrawCommand command, float scale, int depth, DrawKind mask, float stroke, uint color, float moveX, float moveY)
    {
        GlyphRun run = command.run!;
        bool isUpright = command.matrix is { M11: 1, M12: 0, M21: 0, M22: 1 };
        foreach (ref Glyph glyph in CollectionsMarshal.AsSpan(run.glyphs))
        {
            float fontSize = glyph.size > 0 ? glyph.size : run.fontSize;
            // The atlas holds whole pixel sizes only, and unit leads back from its pixels to stage
            // units. A font size of 20 at a scale of 1.33 is drawn with 27 pixels, each 20/27 of a
            // unit. Beyond 400 the picture is stretched: 300 at a scale of 2 takes 400 pixels of
            // 0.75 units.
            int size = Math.Clamp((int)MathF.Round(fontSize * scale), 4, 400);
            float unit = fontSize / size;
            // The atlas counts outlines in quarter pixels: 2 units at 0.5 units a pixel make 16.
            // At least 1, because 0 would fetch the fill.
            int quarters = stroke > 0 ? Math.Max(1, (int)MathF.Round(stroke / unit * 4)) : 0;
            GlyphPicture picture = _glyphs.get(run.font, glyph.character, size, quarters);
            // Spaces have no picture, nor do glyphs too large for a page. The other letters keep
            // their places, which come from the run.
            if (picture.page == null)
                continue;
            begin(picture.page, BlendMode.Normal, command.clip, depth, mask, 4, 6);
            float x = glyph.x + moveX + picture.left * unit, y = glyph.y + moveY + picture.top * unit;
            // The matrix's shift is added before rounding and taken off again, since corner
            // applies it later. With x 10.3, a shift of 5 and a scale of 2, 30.6 becomes pixel 31,
            // and x becomes 10.5. Turned or scaled text stays where it is.
            if (isUpright)
            {
                // On whole pixels the letters are as sharp as they were drawn.
                x = MathF.Round((x + command.matrix.M31) * scale) / scale - command.matrix.M31;
                y = MathF.Round((y + command.matrix.M32) * scale) / scale - command.matrix.M32;
            }
            // Here 0 means that no colour is given: the pass's colour goes first, then the
            // glyph's, then the command's.
            uint own = color != 0 ? color : glyph.color != 0 ? glyph.color : command.color;
            quad(command.matrix, x, y, x + picture.width * unit, y + picture.height * unit,
                picture.u, picture.v, picture.u + GlyphAtlas.share(picture.width), picture.v + GlyphAtlas.share(picture.height),
                colorOf(own, command.greyed, command.alpha));
        }
    }

    private void quad(in Matrix3x2 matrix, float left, float top, float right, float bottom, float u, float v, float u2, float v2, Color color)
    {
        // Corners run round from the top left, and both triangles share the diagonal from 0 to 2.
        // begin must have made room for 4 corners and 6 indices.
        int first = _vertexCount;
        corner(matrix, left, top, u, v, color);
        corner(matrix, right, top, u2, v, color);
        corner(matrix, right, bottom, u2, v2, color);
        corner(matrix, left, bottom, u, v2, color);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            _indices[_indexCount++] = first + corner;
    }

    private void corner(in Matrix3x2 m, float x, float y, float u, float v, Color color) =>
        _vertices[_vertexCount++] = new VertexPositionColorTexture(
            new Vector3(x * m.M11 + y * m.M21 + m.M31, x * m.M12 + y * m.M22 + m.M32, 0), color, new Microsoft.Xna.Framework.Vector2(u, v));

    /// <summary>
    /// To be called before the geometry is written, as start is the index count at that moment. The
    /// caller must then add exactly the number of indices it named, or later batches draw the wrong
    /// ones.
    /// </summary>
    private void begin(Texture2D texture, BlendMode blend, Vector4 clip, int depth, DrawKind mask, int vertices, int indices)
    {
        // Twice the size, or as much as one large mesh needs: with 8000 of 8192 in use, 300 more
        // give 16384, but 20000 more give 28000.
        if (_vertexCount + vertices > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices));
        if (_indexCount + indices > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + indices));
        Span<Batch> batches = CollectionsMarshal.AsSpan(_batches);
        // Only the last batch can be joined; an earlier one with the same state would break the
        // order of drawing. last is a copy, so the count is raised in the list itself.
        if (batches.Length > 0 && batches[^1] is var last && last.texture == texture && last.blend == blend && last.clip == clip && last.depth == depth && last.mask == mask)
        {
            batches[^1].count += indices;
            return;
        }
        _batches.Add(new Batch { texture = texture, blend = blend, clip = clip, depth = depth, mask = mask, start = _indexCount, count = indices });
    }

    /// <summary>Multiplied with its alpha, as the textures are.</summary>
    private static Color colorOf(uint rgba, bool isGrey, float alpha)
    {
        uint r = rgba >> 24, g = rgba >> 16 & 0xFF, b = rgba >> 8 & 0xFF;
        // The weights add up to 256, so white stays at 255.
        if (isGrey)
            r = g = b = (r * 77 + g * 150 + b * 29) >> 8;
        // From 0 to 1, if the alpha passed in is too. 0xFF8000FF at an alpha of 0.5 becomes 127,
        // 64, 0, 127: fractions are cut off.
        float a = (rgba & 0xFF) * alpha / 255;
        return new Color((byte)(r * a), (byte)(g * a), (byte)(b * a), (byte)(a * 255));
    }

    private void upload()
    {
        // A new buffer takes the array's full length, not the count in use, so it's replaced only
        // after the array has grown.
        if (_vertexBuffer == null || _vertexBuffer.VertexCount < _vertexCount)
        {
            _vertexBuffer?.Dispose();
            _vertexBuffer = new DynamicVertexBuffer(device, VertexPositionColorTexture.VertexDeclaration, _vertices.Length, BufferUsage.WriteOnly);
        }
        if (_indexBuffer == null || _indexBuffer.IndexCount < _indexCount)
        {
            _indexBuffer?.Dispose();
            _indexBuffer = new DynamicIndexBuffer(device, IndexElementSize.ThirtyTwoBits, _indices.Length, BufferUsage.WriteOnly);
        }
        // Discard lets the driver hand out fresh memory instead of waiting for a frame that still
        // reads the old.
        _vertexBuffer.SetData(_vertices, 0, _vertexCount, SetDataOptions.Discard);
        _indexBuffer.SetData(_indices, 0, _indexCount, SetDataOptions.Discard);
    }

    /// <summary>
    /// One white pixel leaves the corner's colour as it is, so shapes without a picture go through
    /// the same effect as pictures.
    /// </summary>
    private static Texture2D makeWhite(GraphicsDevice device)
    {
        var white = new Texture2D(device, 1, 1);
        white.SetData([Color.White]);
        return white;
    }

    public void Dispose()
    {
        _glyphs.Dispose();
        _white.Dispose();
        _effect.Dispose();
        _shapes.Dispose();
        _vertexBuffer?.Dispose();
        _indexBuffer?.Dispose();
    }
}
