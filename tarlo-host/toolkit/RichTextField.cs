using System.Numerics;

namespace Tarlo.Toolkit;

/// <summary>A text with links and colours.</summary>
public class RichTextField : TextField
{
    /// <summary>A tap on a link; the data is its target.</summary>
    public readonly EventSlot onClickLink = new();

    protected override bool isRich => true;

    internal override bool catchesTouch => true;

    internal override bool isClickTarget => !onClickLink.isEmpty || base.isClickTarget;

    /// <summary>The target of the link at a place in the field; null when there is none.</summary>
    public string? linkAt(Vector2 point)
    {
        GlyphRun run = layout();
        for (int i = 0; i < run.glyphs.Count; i++)
        {
            Glyph glyph = run.glyphs[i];
            if (glyphLinks[i] >= 0
                && point.X >= glyph.x && point.X < glyph.x + run.font.advance(glyph.character) * run.fontSize
                && point.Y >= glyph.y - run.fontSize && point.Y < glyph.y + run.fontSize * 0.3f)
                return links[glyphLinks[i]];
        }
        return null;
    }

    internal override void tapped(EventContext context)
    {
        if (onClickLink.isEmpty || linkAt(fromRoot(new Vector2(context.x, context.y))) is not { } target)
            return;
        onClickLink.run(this, new EventContext { initiator = this, data = target, x = context.x, y = context.y });
    }
}
