namespace TarloEngine;

/// <summary>The forms of fields, put together as the field's type is: a list of records is list(record()).</summary>
public static class FieldForms
{
    public static readonly FieldForm<int> ofInt = new PlainForm<int>("int", (s, v) => s.writeInt(v), s => s.readInt(), 0);
    public static readonly FieldForm<long> ofLong = new PlainForm<long>("long", (s, v) => s.writeLong(v), s => s.readLong(), 0);
    public static readonly FieldForm<bool> ofBool = new PlainForm<bool>("bool", (s, v) => s.writeBoolean(v), s => s.readBoolean(), false);
    public static readonly FieldForm<float> ofFloat = new PlainForm<float>("float", (s, v) => s.writeFloat(v), s => s.readFloat(), 0);
    public static readonly FieldForm<double> ofDouble = new PlainForm<double>("double", (s, v) => s.writeDouble(v), s => s.readDouble(), 0);
    public static readonly FieldForm<string> ofString = new PlainForm<string>("string", (s, v) => s.writeUTF(v), s => s.readUTF(), "");

    /// <summary>A record of exactly this class.</summary>
    public static FieldForm<T> record<T>() where T : BaseData, new() => new RecordForm<T>();

    /// <summary>A record of this class or one derived from it, with its data id.</summary>
    public static FieldForm<T> anyRecord<T>() where T : BaseData, new() => new AnyRecordForm<T>();

    /// <summary>A value that may be null.</summary>
    public static FieldForm<T?> optional<T>(FieldForm<T> form) where T : class => new OptionalForm<T>(form);

    /// <summary>A value that must be there: null is reported under the field's name and replaced by an empty value.</summary>
    public static FieldForm<T> required<T>(FieldForm<T> form, string owner, string field) where T : class => new RequiredForm<T>(form, owner, field);

    public static FieldForm<T[]> array<T>(FieldForm<T> element) => new ArrayForm<T>(element);

    public static FieldForm<TList> list<TList, T>(FieldForm<T> element) where TList : ArrayList<T>, new() => new ListForm<TList, T>(element);

    public static FieldForm<TMap> map<TMap, K, V, Kind>(FieldForm<K> key, FieldForm<V> value)
        where TMap : ValueTable<K, V, Kind>, new() where K : notnull where Kind : struct, IKeyKind<K> => new MapForm<TMap, K, V, Kind>(key, value);

    private sealed class PlainForm<T>(string name, Action<BytesWriteStream, T> writer, Func<BytesReadStream, T> reader, T none) : FieldForm<T>
    {
        public override string typeText => name;
        public override void write(BytesWriteStream stream, T value, bool full) => writer(stream, value);
        public override T read(BytesReadStream stream, T? old, bool full) => reader(stream);
        public override T copy(T value, T? old) => value;
        public override bool same(T a, T b) => EqualityComparer<T>.Default.Equals(a, b);
        public override void dump(DataWriter writer, T value) => writer.sb.Append(value);
        public override T empty() => none;
    }

    private sealed class RecordForm<T> : FieldForm<T> where T : BaseData, new()
    {
        private readonly int _dataID = new T().getDataID();

        public override string typeText => typeof(T).Name;

        public override void write(BytesWriteStream stream, T value, bool full)
        {
            if (full)
                value.writeBytesFull(stream);
            else
                value.writeBytesSimple(stream);
        }

        public override T read(BytesReadStream stream, T? old, bool full)
        {
            // Only the framework's own records are in the registry; a pooled stream may have others.
            T value = stream.hasPool ? stream.createData(_dataID) as T ?? new T() : new T();
            if (full)
                value.readBytesFull(stream);
            else
                value.readBytesSimple(stream);
            return value;
        }

        public override T copy(T value, T? old)
        {
            var result = new T();
            result.copy(value);
            return result;
        }

        public override bool same(T a, T b) => a.dataEquals(b);
        public override void dump(DataWriter writer, T value) => value.writeDataString(writer);

        public override T empty()
        {
            var value = new T();
            value.initDefault();
            return value;
        }
    }

    private sealed class AnyRecordForm<T> : FieldForm<T> where T : BaseData, new()
    {
        public override string typeText => typeof(T).Name;

        public override void write(BytesWriteStream stream, T value, bool full)
        {
            if (full)
                stream.writeDataFullNotNull(value);
            else
                stream.writeDataSimpleNotNull(value);
        }

        public override T read(BytesReadStream stream, T? old, bool full)
        {
            BaseData? data = full ? stream.readDataFullNotNull() : stream.readDataSimpleNotNull();
            if (data is T value)
                return value;
            value = new T();
            if (data == null)
                return value;
            value.shadowCopy(data);
            if (!data.GetType().IsAssignableFrom(typeof(T)))
                stream.throwTypeReadError(typeof(T), data.GetType());
            return value;
        }

        public override T copy(T value, T? old) => (T)value.clone()!;
        public override bool same(T a, T b) => a.dataEquals(b);
        public override void dump(DataWriter writer, T value) => value.writeDataString(writer);
        public override T empty() => new();
    }

    private sealed class OptionalForm<T>(FieldForm<T> form) : FieldForm<T?> where T : class
    {
        public override string typeText => form.typeText;

        public override void write(BytesWriteStream stream, T? value, bool full)
        {
            stream.writeBoolean(value != null);
            if (value != null)
                form.write(stream, value, full);
        }

        public override T? read(BytesReadStream stream, T? old, bool full) => stream.readBoolean() ? form.read(stream, old, full) : null;
        public override T? copy(T? value, T? old) => value == null ? null : form.copy(value, old);
        public override bool same(T? a, T? b) => a == null || b == null ? a == b : form.same(a, b);

        public override void dump(DataWriter writer, T? value)
        {
            if (value == null)
                writer.sb.Append(form.typeText).Append("=null");
            else
                form.dump(writer, value);
        }

        public override T? empty() => null;
    }

    private sealed class RequiredForm<T>(FieldForm<T> form, string owner, string field) : FieldForm<T> where T : class
    {
        public override string typeText => form.typeText;
        public override void write(BytesWriteStream stream, T? value, bool full) => form.write(stream, value ?? report(), full);
        public override T read(BytesReadStream stream, T? old, bool full) => form.read(stream, old, full);

        public override T copy(T? value, T? old)
        {
            if (value != null)
                return form.copy(value, old);
            report();
            return null!;
        }

        public override bool same(T? a, T? b) => a == null || b == null ? a == b : form.same(a, b);

        public override void dump(DataWriter writer, T? value)
        {
            if (value == null)
                writer.sb.Append(form.typeText).Append("=null");
            else
                form.dump(writer, value);
        }

        public override T empty() => form.empty();

        private T report()
        {
            Ctrl.throwError("数据写入时为空,dataName:" + owner + "fieldName:" + field);
            return form.empty();
        }
    }

    /// <summary>Arrays, lists and maps: a count, then the elements.</summary>
    private static void dumpElements(DataWriter writer, string typeText, int count, Action<int> dumpElement)
    {
        writer.sb.Append(typeText).Append('(').Append(count).Append(')');
        writer.writeEnter();
        writer.writeLeftBrace();
        for (int i = 0; i < count; i++)
        {
            writer.writeTabs();
            dumpElement(i);
            writer.writeEnter();
        }
        writer.writeRightBrace();
    }

    private sealed class ArrayForm<T>(FieldForm<T> element) : FieldForm<T[]>
    {
        public override string typeText => "Array<" + element.typeText + ">";

        public override void write(BytesWriteStream stream, T[] value, bool full)
        {
            stream.writeLen(value.Length);
            foreach (T item in value)
                element.write(stream, item, full);
        }

        public override T[] read(BytesReadStream stream, T[]? old, bool full)
        {
            int count = stream.readCount();
            T[] value = old?.Length == count ? old : new T[count];
            for (int i = 0; i < count; i++)
                value[i] = element.read(stream, value[i], full);
            return value;
        }

        public override T[] copy(T[] value, T[]? old)
        {
            T[] result = old?.Length == value.Length ? old : new T[value.Length];
            for (int i = 0; i < value.Length; i++)
                result[i] = element.copy(value[i], result[i]);
            return result;
        }

        public override bool same(T[] a, T[] b)
        {
            bool equal = a.Length == b.Length;
            for (int i = 0; equal && i < a.Length; i++)
                equal = element.same(a[i], b[i]);
            return equal;
        }

        public override void dump(DataWriter writer, T[] value) => dumpElements(writer, typeText, value.Length, i =>
        {
            writer.sb.Append(i).Append(':');
            element.dump(writer, value[i]);
        });

        public override T[] empty() => [];
    }

    private sealed class ListForm<TList, T>(FieldForm<T> element) : FieldForm<TList> where TList : ArrayList<T>, new()
    {
        public override string typeText => "List<" + element.typeText + ">";

        public override void write(BytesWriteStream stream, TList value, bool full)
        {
            stream.writeLen(value.size());
            for (int i = 0; i < value.size(); i++)
                element.write(stream, value.justGet(i), full);
        }

        public override TList read(BytesReadStream stream, TList? old, bool full)
        {
            int count = stream.readCount();
            TList value = refill(old, count);
            for (int i = 0; i < count; i++)
                value.add(element.read(stream, default, full));
            return value;
        }

        public override TList copy(TList value, TList? old)
        {
            TList result = refill(old, value.size());
            for (int i = 0; i < value.size(); i++)
                result.add(element.copy(value.justGet(i), default));
            return result;
        }

        private static TList refill(TList? old, int count)
        {
            TList list = old ?? new TList();
            list.clear();
            list.ensureCapacity(count);
            return list;
        }

        public override bool same(TList a, TList b)
        {
            bool equal = a.size() == b.size();
            for (int i = 0; equal && i < a.size(); i++)
                equal = element.same(a.justGet(i), b.justGet(i));
            return equal;
        }

        public override void dump(DataWriter writer, TList value) => dumpElements(writer, typeText, value.size(), i =>
        {
            writer.sb.Append(i).Append(':');
            element.dump(writer, value.justGet(i));
        });

        public override TList empty() => new();
    }

    private sealed class MapForm<TMap, K, V, Kind>(FieldForm<K> key, FieldForm<V> value) : FieldForm<TMap>
        where TMap : ValueTable<K, V, Kind>, new() where K : notnull where Kind : struct, IKeyKind<K>
    {
        public override string typeText => "Map<" + key.typeText + "," + value.typeText + ">";

        public override void write(BytesWriteStream stream, TMap map, bool full)
        {
            stream.writeLen(map.size());
            map.forEach((k, v) =>
            {
                key.write(stream, k, full);
                value.write(stream, v, full);
            });
        }

        public override TMap read(BytesReadStream stream, TMap? old, bool full)
        {
            int count = stream.readCount();
            TMap map = refill(old, count);
            for (int i = 0; i < count; i++)
                map.put(key.read(stream, default, full), value.read(stream, default, full));
            return map;
        }

        public override TMap copy(TMap from, TMap? old)
        {
            TMap map = refill(old, from.size());
            from.forEach((k, v) => map.put(k, value.copy(v, default)));
            return map;
        }

        private static TMap refill(TMap? old, int count)
        {
            TMap map = old ?? new TMap();
            map.clear();
            map.ensureCapacity(count);
            return map;
        }

        public override bool same(TMap a, TMap b)
        {
            bool equal = a.size() == b.size();
            foreach (ValueTable<K, V, Kind>.Entry entry in a.entrySet())
                equal = equal && b.tryGetValue(entry.key, out V? other) && value.same(entry.value, other);
            return equal;
        }

        public override void dump(DataWriter writer, TMap map)
        {
            var entries = map.entrySet().ToArray();
            dumpElements(writer, typeText, entries.Length, i =>
            {
                key.dump(writer, entries[i].key);
                writer.sb.Append(':');
                value.dump(writer, entries[i].value);
            });
        }

        public override TMap empty() => new();
    }
}
