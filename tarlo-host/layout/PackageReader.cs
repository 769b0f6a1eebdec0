/*
 * Rebuilds a package by walking forward through its bytes with one position, _at. Nothing in the
 * data names a field, so each read must match the writer's in order and width. The constructor
 * loads the text table; readPackage then lists the items and steps over each component's block,
 * which a second reader parses when the component is first asked for. Elements fill themselves:
 * read loads their bits and passes this object to their describe, whose calls use up one bit after
 * another.
 */
using System.Text;

namespace Tarlo.Layout;

/// <summary>Reads what <see cref="PackageWriter"/> wrote, in the same order.</summary>
internal sealed class PackageReader : IFields
{
    private readonly byte[] _bytes;
    private readonly string[] _texts;
    private int _at;
    /// <summary>
    /// The unread bits of the current element, the next field's lowest; the next call of read
    /// replaces them.
    /// </summary>
    private ulong _bits;

    public PackageReader(byte[] bytes, int start)
    {
        _bytes = bytes;
        _at = start;
        _texts = new string[readInt()];
        for (int i = 0; i < _texts.Length; i++)
        {
            int length = readInt();
            _texts[i] = Encoding.UTF8.GetString(bytes, _at, length);
            _at += length;
        }
    }

    /// <summary>
    /// Shares the bytes and texts but has its own position and bits, so a component can be read
    /// later without disturbing the reader that found it.
    /// </summary>
    private PackageReader(PackageReader other, int start)
    {
        _bytes = other._bytes;
        _texts = other._texts;
        _at = start;
    }

    public PackageLayout readPackage()
    {
        var package = new PackageLayout { name = readText(), id = readText() };
        for (int i = readInt(); i > 0; i--)
            package.dependencies.Add(readText());
        for (int i = readInt(); i > 0; i--)
        {
            var item = new ItemLayout();
            read(item.describe);
            package.items.Add(item);
            if (item.kind != ItemKind.Component)
                continue;
            // The length lets the loop pass the block unread: with a start of 500 and a length of
            // 120, the next item begins at 620.
            int length = readInt();
            int start = _at;
            // Each round has its own start, so each item finds its own block. The closure also
            // keeps this reader, and with it the whole byte array, in memory until the component
            // has been read.
            item.readLater(() => new PackageReader(this, start).readComponent());
            _at += length;
        }
        return package;
    }

    private ComponentLayout readComponent()
    {
        var component = new ComponentLayout { name = readText() };
        read(component.describe);
        for (int i = readInt(); i > 0; i--)
        {
            var controller = new ControllerLayout { name = readText() };
            for (int k = readInt(); k > 0; k--)
                controller.pages.Add(readText());
            controller.start = readInt();
            component.controllers.Add(controller);
        }
        for (int i = readInt(); i > 0; i--)
            component.children.Add(readChild());
        for (int i = readInt(); i > 0; i--)
        {
            var page = new PageLayout { controller = readInt(), page = readInt() };
            for (int k = readInt(); k > 0; k--)
                page.sets.Add(new SetLayout { child = readInt(), of = (Property)_bytes[_at++], value = readValue() });
            component.pages.Add(page);
        }
        for (int i = readInt(); i > 0; i--)
            component.transitions.Add(readTransition());
        return component;
    }

    private ChildLayout readChild()
    {
        // The kind stands before the bits because it decides which class's describe must read
        // them.
        ChildLayout child = ChildLayout.create((ChildKind)_bytes[_at++]);
        read(child.describe);
        // Rows follow only a list's fields. For another kind no count was written, and reading one
        // would shift everything after it.
        if (child is ListLayout list)
            for (int i = readInt(); i > 0; i--)
                list.rows.Add((ViewLayout)readChild());
        return child;
    }

    private TransitionLayout readTransition()
    {
        var transition = new TransitionLayout();
        read(transition.describe);
        for (int i = readInt(); i > 0; i--)
        {
            var label = new LabelLayout();
            read(label.describe);
            transition.labels.Add(label);
        }
        for (int i = readInt(); i > 0; i--)
        {
            var track = new TrackLayout();
            read(track.describe);
            for (int k = readInt(); k > 0; k--)
                track.keys.Add(new KeyLayout { at = readInt(), value = readValue() });
            transition.tracks.Add(track);
        }
        return transition;
    }

    /// <summary>
    /// Initialisers run in the order they are written, which must stay the order of writeValue. A
    /// value takes sixteen bytes whatever its property, as no bits precede it.
    /// </summary>
    private PropertyValue readValue() => new() { x = readFloat(), y = readFloat(), color = (uint)readInt(), text = readText() };

    private void read(Action<IFields> describe)
    {
        _bits = BitConverter.ToUInt64(_bytes, _at);
        _at += 8;
        describe(this);
    }

    private int readInt()
    {
        int value = BitConverter.ToInt32(_bytes, _at);
        _at += 4;
        return value;
    }

    private float readFloat()
    {
        float value = BitConverter.ToSingle(_bytes, _at);
        _at += 4;
        return value;
    }

    private string readText() => _texts[readInt()];

    private bool next()
    {
        bool isSet = (_bits & 1) != 0;
        _bits >>= 1;
        return isSet;
    }

    public void text(string name, ref string value) => value = next() ? readText() : "";

    /// <summary>
    /// The address was resolved when the package was written, so it is read as a plain text.
    /// </summary>
    public void link(string name, LinkKind kind, ref string address) => text(name, ref address);

    public void whole(string name, ref int value) => value = next() ? readInt() : 0;

    public void number(string name, ref float value) => value = next() ? readFloat() : 0;

    public void flag(string name, ref bool value) => value = next();

    /// <summary>
    /// A clear bit sets the field to 0 instead of leaving it alone: an image's colour starts as
    /// 0xFFFFFFFF, and a packed 0 must replace that.
    /// </summary>
    public void color(string name, ref uint value) => value = next() ? (uint)readInt() : 0;

    /// <summary>
    /// The bytes hold an enumeration's number and not its name, so renumbering its values changes
    /// what existing packages mean.
    /// </summary>
    public void choice<T>(string name, ref T value) where T : struct, Enum =>
        value = EnumNames<T>.of(next() ? _bytes[_at++] : 0);

    public void pair(string name, ref float x, ref float y)
    {
        number(name, ref x);
        number(name, ref y);
    }

    public void rect(string name, ref float x, ref float y, ref float width, ref float height)
    {
        pair(name, ref x, ref y);
        pair(name, ref width, ref height);
    }

    /// <summary>
    /// A clear bit means -1 here, because 0 is the index of the first child.
    /// </summary>
    public void child(string name, ref int index) => index = next() ? readInt() : -1;

    public void page(string name, ref int controller, ref int page)
    {
        child(name, ref controller);
        child(name, ref page);
    }

    /// <summary>
    /// The writer spends no bit on a note, so none may be taken here; the field keeps the value it
    /// had.
    /// </summary>
    public void note(string name, ref string value) { }
}
