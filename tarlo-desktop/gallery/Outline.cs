/*
 * Adds a coloured frame and an "index name" label over each child of a component, as further
 * children of that component. The label method also serves the gallery's sheets for their
 * captions.
 */
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Desktop;

/// <summary>Frames, indexes and names of a component's children, so that it can be laid out before its art exists.</summary>
internal static class Outline
{
    private static readonly uint[] colours = [0xFF5A5AFF, 0x5AC8FFFF, 0x7CE07CFF, 0xFFC12EFF, 0xC49CFFFF, 0xFF9AD5FF];

    public static void draw(Component component)
    {
        // Copied because the frames and labels are added to this same component; the loop must see
        // only the children it had before.
        UIObject[] children = [.. component.children];
        for (int i = 0; i < children.Length; i++)
        {
            UIObject child = children[i];
            Rect place = child.transformRect(new Rect(0, 0, child.width, child.height), component);
            uint colour = colours[i % colours.Length];
            var frame = new Graph { touchable = false };
            // A child without width or height still gets a mark of 2 by 2.
            frame.drawRect(Math.Max(2, place.width), Math.Max(2, place.height), 2, colour, 0);
            frame.setXY(place.x, place.y);
            component.addChild(frame);
            component.addChild(label($"{i} {child.name}", place.x + 4, place.y + 2, 16, colour));
        }
    }

    public static TextField label(string text, float x, float y, float size, uint colour)
    {
        // The outline grows with the letters: size 20 gets a stroke of 2.
        var label = new TextField { fontSize = size, color = colour, strokeColor = 0x160A38FF, stroke = size / 10, fit = Layout.TextFit.Grow, text = text };
        label.setXY(x, y);
        return label;
    }
}
