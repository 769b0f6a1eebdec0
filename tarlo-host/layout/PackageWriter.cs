/*
 * Turns a package into the body that PackageReader reads, with texts replaced by indexes into a
 * shared table. An element's describe calls the field methods, which set bits in _bits and put
 * values into _buffer; write then sends the bits and after them the buffer to the output. Lists
 * are a count followed by their elements, and each component goes through a writer of its own. The
 * text table is complete only when writePackage has returned, so it must be stored after that call
 * even though it stands before the body in the file.
 */
using System.Globalization;
using System.Text;

namespace Tarlo.Layout;

/// <summary>
/// Writes descriptions. Before the fields of an element stands one bit for each: most fields are zero or empty,
/// and of those only the bit is written.
/// </summary>
internal sealed class PackageWriter : IFields
{
    private readonly BinaryWriter _out;
    private readonly TextTable _texts;
    private readonly Func<string, string> _resolve;

    /// <summary>
    /// Values wait here because the bits that precede them are known only when describe has ended.
    /// </summary>
    private readonly MemoryStream _buffer = new();
    private readonly BinaryWriter _fields;
    private ulong _bits;
    /// <summary>
    /// The number of fields visited so far in this element, which is also the position of the next
    /// one's bit.
    /// </summary>
    private int _field;

    public PackageWriter(Stream stream, TextTable texts, Func<string, string> resolve)
    {
        _out = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        _texts = texts;
        _resolve = resolve;
        _fields = new BinaryWriter(_buffer);
    }

    public void writePackage(PackageLayout package)
    {
        writeText(package.name);
        writeText(package.id);
        writeAll(package.dependencies, writeText);
        writeAll(package.items, item =>
        {
            write(item.describe);
            if (item.kind != ItemKind.Component)
                return;
            // The block is built apart because its length must stand before it. Its writer shares
            // the text table, so one set of indexes serves the whole package.
            var block = new MemoryStream();
            new PackageWriter(block, _texts, _resolve).writeComponent(item.component!);
            _out.Write((int)block.Length);
            // The block goes into the stream directly, past _out, so the length must have arrived
            // there first.
            _out.Flush();
            block.WriteTo(_out.BaseStream);
        });
        _out.Flush();
    }

    private void writeComponent(ComponentLayout component)
    {
        writeText(component.name);
        write(component.describe);
        writeAll(component.controllers, c =>
        {
            writeText(c.name);
            writeAll(c.pages, writeText);
            _out.Write(c.start);
        });
        writeAll(component.children, writeChild);
        writeAll(component.pages, p =>
        {
            _out.Write(p.controller);
            _out.Write(p.page);
            writeAll(p.sets, s =>
            {
                _out.Write(s.child);
                _out.Write((byte)s.of);
                writeValue(s.of, s.value);
            });
        });
        writeAll(component.transitions, t =>
        {
            write(t.describe);
            writeAll(t.labels, l => write(l.describe));
            writeAll(t.tracks, k =>
            {
                write(k.describe);
                writeAll(k.keys, key =>
                {
                    _out.Write(key.at);
                    writeValue(k.of, key.value);
                });
            });
        });
        _out.Flush();
    }

    private void writeChild(ChildLayout child)
    {
        _out.Write((byte)child.kind);
        write(child.describe);
        if (child is ListLayout list)
            writeAll(list.rows, writeChild);
    }

    private void writeValue(Property of, PropertyValue value)
    {
        _out.Write(value.x);
        _out.Write(value.y);
        _out.Write(value.color);
        // Only an icon or a sound holds an address to resolve; other text is stored as it stands.
        // Null becomes "", since the table's dictionary takes no null key.
        writeText(of is Property.Icon or Property.Sound && value.text is { Length: > 0 } ? _resolve(value.text) : value.text ?? "");
    }

    private void writeAll<T>(List<T> all, Action<T> write)
    {
        _out.Write(all.Count);
        all.ForEach(write);
    }

    private void writeText(string text) => _out.Write(_texts.indexOf(text));

    /// <summary>
    /// Works on shared fields, so one element must be finished before the next begins, and a
    /// describe must not lead back here. That is why a list's rows are written after the list's own
    /// fields.
    /// </summary>
    private void write(Action<IFields> describe)
    {
        _bits = 0;
        _field = 0;
        // Shortening the stream to nothing also moves its position back to the start, so one
        // buffer serves all elements.
        _buffer.SetLength(0);
        describe(this);
        // C# takes the shift count of a ulong modulo 64, so a 65th field would use the first one's
        // bit. The check stops before the element's bits and values reach the output.
        if (_field > 64)
            throw new InvalidOperationException("an element can't have more than 64 fields");
        _fields.Flush();
        _out.Write(_bits);
        _out.Flush();
        _buffer.WriteTo(_out.BaseStream);
    }

    private bool next(bool isSet)
    {
        if (isSet)
            _bits |= 1UL << _field;
        // Counts unset fields too; otherwise the bits of later fields would stand in the wrong
        // places for the reader.
        _field++;
        return isSet;
    }

    public void text(string name, ref string value)
    {
        if (next(value != ""))
            _fields.Write(_texts.indexOf(value));
    }

    /// <summary>
    /// Resolves into a local variable, so the layout keeps the address from its XML. An empty
    /// address never reaches the resolver.
    /// </summary>
    public void link(string name, LinkKind kind, ref string address)
    {
        string final = address == "" ? "" : _resolve(address);
        text(name, ref final);
    }

    public void whole(string name, ref int value)
    {
        if (next(value != 0))
            _fields.Write(value);
    }

    public void number(string name, ref float value)
    {
        if (next(value != 0))
            _fields.Write(value);
    }

    /// <summary>
    /// The bit is the whole value; no bytes follow for it.
    /// </summary>
    public void flag(string name, ref bool value) => next(value);

    public void color(string name, ref uint value)
    {
        if (next(value != 0))
            _fields.Write(value);
    }

    public void choice<T>(string name, ref T value) where T : struct, Enum
    {
        int number = Convert.ToInt32(value, CultureInfo.InvariantCulture);
        if (next(number != 0))
            _fields.Write((byte)number);
    }

    /// <summary>
    /// Takes two bits. A size of 0 by 50 gives a clear and a set bit, and only the four bytes of 50
    /// follow.
    /// </summary>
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
    /// Index 0 is a real child and gets written, unlike a 0 in whole. A negative index leaves just
    /// a clear bit, which is read back as -1.
    /// </summary>
    public void child(string name, ref int index)
    {
        if (next(index >= 0))
            _fields.Write(index);
    }

    public void page(string name, ref int controller, ref int page)
    {
        child(name, ref controller);
        child(name, ref page);
    }

    /// <summary>
    /// Takes no bit, in step with the reader; a bit used on one side only would shift the fields
    /// after it.
    /// </summary>
    public void note(string name, ref string value) { }
}
