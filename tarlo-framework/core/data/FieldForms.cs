namespace TarloEngine;

/// <summary>The forms of fields, put together as the field's type is: a list of records is list(record()).</summary>
public static partial class FieldForms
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
    public static FieldForm<T> required<T>(FieldForm<T> form, string owner, string field) where T : class => new RequiredForm<T>(form, owner, field)!;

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

    /// <summary>A form around another one, for values that can be null.</summary>
    private abstract class NullableForm<T>(FieldForm<T> form) : FieldForm<T?> where T : class
    {
        protected readonly FieldForm<T> _form = form;

        public override string typeText => _form.typeText;
        public override bool same(T? a, T? b) => a == null || b == null ? a == b : _form.same(a, b);

        public override void dump(DataWriter writer, T? value)
        {
            if (value == null)
                writer.sb.Append(_form.typeText).Append("=null");
            else
                _form.dump(writer, value);
        }
    }

    private sealed class OptionalForm<T>(FieldForm<T> form) : NullableForm<T>(form) where T : class
    {
        public override void write(BytesWriteStream stream, T? value, bool full)
        {
            stream.writeBoolean(value != null);
            if (value != null)
                _form.write(stream, value, full);
        }

        public override T? read(BytesReadStream stream, T? old, bool full) => stream.readBoolean() ? _form.read(stream, old, full) : null;
        public override T? copy(T? value, T? old) => value == null ? null : _form.copy(value, old);
        public override T? empty() => null;
    }

    private sealed class RequiredForm<T>(FieldForm<T> form, string owner, string field) : NullableForm<T>(form) where T : class
    {
        public override void write(BytesWriteStream stream, T? value, bool full) => _form.write(stream, value ?? report(), full);
        public override T read(BytesReadStream stream, T? old, bool full) => _form.read(stream, old, full);

        public override T copy(T? value, T? old)
        {
            if (value != null)
                return _form.copy(value, old);
            report();
            return null!;
        }

        public override T empty() => _form.empty();

        private T report()
        {
            Ctrl.throwError("数据写入时为空,dataName:" + owner + "fieldName:" + field);
            return _form.empty();
        }
    }
}
