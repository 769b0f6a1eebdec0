using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Tarlo.Desktop;
using Tarlo.Layout;
using Tarlo.Toolkit;
using Color = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector2 = Microsoft.Xna.Framework.Vector2;

namespace Tarlo.Benchmarks;

/// <summary>
/// The picture that stands in the window, made by the graphics library alone: once from the renderer's finished buffers, and once
/// through its SpriteBatch, which is what one would take without a renderer of one's own.
/// </summary>
internal sealed class LibraryAlone
{
    private const int _rounds = 15, _framesInRound = 10;

    private readonly record struct Sprite(Texture2D texture, BlendState blend, Rectangle clip, Vector2 position, Rectangle source, Vector2 scale, Color color);

    private readonly DesktopWindow _window;
    private readonly Rectangle _area;
    private readonly SpriteBatch _batch;
    private readonly List<Sprite> _sprites = [];

    public LibraryAlone(DesktopWindow window)
    {
        (_window, _batch) = (window, new SpriteBatch(window.GraphicsDevice));
        Rectangle bounds = window.GraphicsDevice.Viewport.Bounds;
        _area = bounds;
        window.renderer.draw(Stage.draw(), _area);
        foreach (Renderer.Batch batch in window.renderer.batches)
            if (batch.mask == DrawKind.Mesh)
                for (int i = batch.start; i + 6 <= batch.start + batch.count; i += 6)
                    add(batch, window.renderer.indices.Slice(i, 6));
    }

    /// <summary>Two triangles that are an upright rectangle; others are left out, which only speeds the library up.</summary>
    private void add(in Renderer.Batch batch, ReadOnlySpan<int> corners)
    {
        ReadOnlySpan<VertexPositionColorTexture> vertices = _window.renderer.vertices;
        if (corners[3] != corners[0] || corners[4] != corners[2])
            return;
        VertexPositionColorTexture first = vertices[corners[0]], second = vertices[corners[1]], third = vertices[corners[2]];
        if (first.Position.Y != second.Position.Y || second.Position.X != third.Position.X)
            return;
        float scale = _area.Width / Stage.width;
        var clip = new Rectangle((int)(batch.clip.X * scale), (int)(batch.clip.Y * scale), (int)((batch.clip.Z - batch.clip.X) * scale), (int)((batch.clip.W - batch.clip.Y) * scale));
        Vector2 from = first.TextureCoordinate * new Vector2(batch.texture.Width, batch.texture.Height), to = third.TextureCoordinate * new Vector2(batch.texture.Width, batch.texture.Height);
        var source = new Rectangle((int)from.X, (int)from.Y, Math.Max(1, (int)(to.X - from.X)), Math.Max(1, (int)(to.Y - from.Y)));
        var size = new Vector2(third.Position.X - first.Position.X, third.Position.Y - first.Position.Y) * scale;
        _sprites.Add(new Sprite(batch.texture, batch.blend == BlendMode.Add ? BlendState.Additive : BlendState.AlphaBlend, clip,
            new Vector2(first.Position.X, first.Position.Y) * scale, source, size / new Vector2(source.Width, source.Height), first.Color));
    }

    /// <summary>How many times as long the game's own way takes as each of the two.</summary>
    public (double again, double sprites) compare()
    {
        Action[] ways = [() => _window.renderer.draw(Stage.draw(), _area), () => _window.renderer.send(_area), drawSprites];
        var times = ways.Select(_ => new List<double>()).ToArray();
        for (int round = 0; round < _rounds; round++)
            for (int way = 0; way < ways.Length; way++)
                times[way].Add(time(ways[way]));
        double[] medians = [.. times.Select(list => list.Order().ElementAt(_rounds / 2))];
        return (medians[0] / medians[1], medians[0] / medians[2]);
    }

    private double time(Action draw)
    {
        var time = Stopwatch.StartNew();
        for (int i = 0; i < _framesInRound; i++)
        {
            _window.GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil | ClearOptions.DepthBuffer, Color.Black, 1, 0);
            draw();
            _window.GraphicsDevice.Present();
        }
        return time.Elapsed.TotalMilliseconds;
    }

    private void drawSprites()
    {
        for (int i = 0; i < _sprites.Count;)
        {
            Sprite first = _sprites[i];
            _window.GraphicsDevice.ScissorRectangle = first.clip;
            _batch.Begin(SpriteSortMode.Deferred, first.blend, Renderer.sharp, DepthStencilState.None, Renderer.cut);
            for (; i < _sprites.Count && _sprites[i] is var sprite && sprite.blend == first.blend && sprite.clip == first.clip; i++)
                _batch.Draw(sprite.texture, sprite.position, sprite.source, sprite.color, 0, Vector2.Zero, sprite.scale, SpriteEffects.None, 0);
            _batch.End();
        }
    }
}
