using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>A text. Tags in angle brackets colour and size its parts, and leave room for pictures.</summary>
public class Text : Graphic
{
    private readonly Field _field = new();

    /// <summary>Font, size, alignment and outline.</summary>
    public TextField look => _field;

    public virtual string text { get => _field.text; set => _field.text = value; }

    /// <summary>The height of all its lines, broken to the object's width.</summary>
    public float textHeight
    {
        get
        {
            fit(owner.get<RectTransform>()?.size ?? Vector2.zero);
            return _field.textHeight;
        }
    }

    /// <summary>The rectangles that the characters from one place of the text to another cover, one for each line, from the object's left upper corner.</summary>
    protected List<Rect> findBoxes(int start, int end)
    {
        var boxes = new List<Rect>();
        fit(owner.get<RectTransform>()?.size ?? Vector2.zero);
        _field.findBoxes(start, end, boxes);
        return boxes;
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        fit(size);
        _field.color = color.toRgba();
        _field.draw(list, state);
    }

    private void fit(Vector2 size) => _field.setSize(size.x, size.y);

    protected internal override SceneComponent copy()
    {
        var copy = (Text)Activator.CreateInstance(GetType())!;
        copy.takeLook(this);
        return copy;
    }

    /// <summary>For a copy: takes over what can be seen.</summary>
    protected virtual void takeLook(Text model)
    {
        (enabled, color, isTarget) = (model.enabled, model.color, model.isTarget);
        _field.copyLook(model._field);
    }

    private sealed class Field : TextField
    {
        internal override void readMarkup(string shown, List<MarkedCharacter> characters) => TagMarkup.read(shown, characters);
    }
}
