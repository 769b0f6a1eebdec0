using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace TarloEngine;

/// <summary>Finds the form for each type.</summary>
internal static class JsonForms
{
    public static object make(Type type)
    {
        if (type == typeof(int)) return new IntForm();
        if (type == typeof(long)) return new LongForm();
        if (type == typeof(uint)) return new UIntForm();
        if (type == typeof(float)) return new FloatForm();
        if (type == typeof(bool)) return new BoolForm();
        if (type == typeof(string)) return new TextForm();
        if (type == typeof(SafeInt)) return new SafeIntForm();
        if (type.IsArray) return make(typeof(ArrayForm<>), type.GetElementType()!);
        if (typeof(Delegate).IsAssignableFrom(type)) return make(typeof(NullForm<>), type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(SList<>)) return make(typeof(ListForm<>), type.GetGenericArguments());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(SMap<,>)) return make(typeof(MapForm<,>), type.GetGenericArguments());
        if (typeof(IJsonRecord).IsAssignableFrom(type)) return make(typeof(RecordForm<>), type);
        return make(typeof(PlainForm<>), type);
    }

    public static bool isWrongKind(Exception e) => e is InvalidOperationException or FormatException or JsonException or OverflowException;

    /// <summary>Reads an object's members one after the other; what the function doesn't know is skipped.</summary>
    public static void readObject(ref Utf8JsonReader json, MemberReader readMember)
    {
        if (json.TokenType != JsonTokenType.StartObject)
            throw new InvalidOperationException($"{json.TokenType} where an object belongs");
        while (json.Read() && json.TokenType != JsonTokenType.EndObject)
        {
            string name = json.GetString()!;
            json.Read();
            try
            {
                if (!readMember(name, ref json))
                    json.Skip();
            }
            catch (JsonFormatException e)
            {
                throw new JsonFormatException(name + "." + e.path, e.InnerException);
            }
            catch (Exception e) when (isWrongKind(e))
            {
                throw new JsonFormatException(name, e);
            }
        }
    }

    private static object make(Type form, params Type[] arguments) => Activator.CreateInstance(form.MakeGenericType(arguments), true)!;
}

internal delegate bool MemberReader(string name, ref Utf8JsonReader json);

internal sealed class IntForm : JsonForm<int>
{
    public override void write(JsonOut json, int value) => json.value(value);
    public override int read(ref Utf8JsonReader json) => json.GetInt32();
}

internal sealed class LongForm : JsonForm<long>
{
    public override void write(JsonOut json, long value) => json.value(value);
    public override long read(ref Utf8JsonReader json) => json.GetInt64();
}

internal sealed class UIntForm : JsonForm<uint>
{
    public override void write(JsonOut json, uint value) => json.value(value);
    public override uint read(ref Utf8JsonReader json) => json.GetUInt32();
}

internal sealed class FloatForm : JsonForm<float>
{
    public override void write(JsonOut json, float value) => json.value(value);
    public override float read(ref Utf8JsonReader json) => json.GetSingle();
}

internal sealed class BoolForm : JsonForm<bool>
{
    public override void write(JsonOut json, bool value) => json.value(value);
    public override bool read(ref Utf8JsonReader json) => json.GetBoolean();
}

internal sealed class TextForm : JsonForm<string?>
{
    public override void write(JsonOut json, string? value) => json.value(value);
    public override string? read(ref Utf8JsonReader json) => json.GetString();
}

/// <summary>An object whose only member "v" is the plain number.</summary>
internal sealed class SafeIntForm : JsonForm<SafeInt>
{
    public override void write(JsonOut json, SafeInt value)
    {
        json.startObject();
        json.name("v");
        json.value(value.v);
        json.endObject();
    }

    public override SafeInt read(ref Utf8JsonReader json)
    {
        int number = 0;
        JsonForms.readObject(ref json, (string name, ref Utf8JsonReader value) =>
        {
            if (name != "v")
                return false;
            number = value.GetInt32();
            return true;
        });
        return number;
    }
}

/// <summary>Functions have no text.</summary>
internal sealed class NullForm<T> : JsonForm<T?> where T : class
{
    public override void write(JsonOut json, T? value) => json.nullValue();

    public override T? read(ref Utf8JsonReader json)
    {
        json.Skip();
        return null;
    }
}

internal sealed class ArrayForm<V> : ObjectForm<V[]>
{
    protected override void writeValue(JsonOut json, V[] value)
    {
        json.startArray();
        foreach (V element in value)
            JsonForm<V>.it.write(json, element);
        json.endArray();
    }

    protected override V[] readValue(ref Utf8JsonReader json)
    {
        var list = new List<V>();
        ListForm<V>.readElements(ref json, list.Add);
        return list.ToArray();
    }
}

internal sealed class ListForm<V> : ObjectForm<SList<V>>
{
    protected override void writeValue(JsonOut json, SList<V> value)
    {
        json.startArray();
        foreach (V element in value)
            JsonForm<V>.it.write(json, element);
        json.endArray();
    }

    protected override SList<V> readValue(ref Utf8JsonReader json)
    {
        var list = new SList<V>();
        readElements(ref json, list.add);
        return list;
    }

    public static void readElements(ref Utf8JsonReader json, Action<V> add)
    {
        if (json.TokenType != JsonTokenType.StartArray)
            throw new InvalidOperationException($"{json.TokenType} where a list belongs");
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
            add(JsonForm<V>.it.read(ref json));
    }
}

/// <summary>An object with a member for each entry, named by its key.</summary>
internal sealed class MapForm<K, V> : ObjectForm<SMap<K, V>> where K : notnull
{
    protected override void writeValue(JsonOut json, SMap<K, V> value)
    {
        json.startObject();
        foreach (var entry in value.entrySet())
        {
            if (typeof(K) == typeof(int))
                json.name((int)(object)entry.key);
            else if (typeof(K) == typeof(long))
                json.name((long)(object)entry.key);
            else
                json.name(entry.key.ToString()!);
            JsonForm<V>.it.write(json, entry.value);
        }
        json.endObject();
    }

    protected override SMap<K, V> readValue(ref Utf8JsonReader json)
    {
        var map = new SMap<K, V>();
        JsonForms.readObject(ref json, (string name, ref Utf8JsonReader value) =>
        {
            map.put(toKey(name), JsonForm<V>.it.read(ref value));
            return true;
        });
        return map;
    }

    private static K toKey(string name)
    {
        if (typeof(K) == typeof(int))
            return (K)(object)int.Parse(name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        if (typeof(K) == typeof(long))
            return (K)(object)long.Parse(name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        return (K)(object)name;
    }
}

internal sealed class RecordForm<T> : ObjectForm<T> where T : class, IJsonRecord
{
    private static readonly ConstructorInfo? _constructor = typeof(T).GetConstructor([]);

    protected override void writeValue(JsonOut json, T value)
    {
        json.startObject();
        value.writeMembers(json);
        json.endObject();
    }

    protected override T readValue(ref Utf8JsonReader json)
    {
        if (_constructor == null)
            throw new InvalidOperationException($"{typeof(T).Name} can't be read");
        var record = (T)_constructor.Invoke(null);
        JsonForms.readObject(ref json, record.readMember);
        return record;
    }
}

/// <summary>For classes without code of their own: slower, through reflection.</summary>
internal sealed class PlainForm<T> : ObjectForm<T> where T : notnull
{
    private static readonly Dictionary<string, Member> _members = typeof(T)
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
        .OrderBy(field => depthOf(field.DeclaringType!))
        .ToDictionary(field => field.Name, field => (Member)Activator.CreateInstance(typeof(Member<>).MakeGenericType(typeof(T), field.FieldType), field)!);

    protected override void writeValue(JsonOut json, T value)
    {
        json.startObject();
        foreach (var (name, member) in _members)
        {
            json.name(name);
            member.write(json, value);
        }
        json.endObject();
    }

    protected override T readValue(ref Utf8JsonReader json)
    {
        object record = Activator.CreateInstance(typeof(T))!;
        JsonForms.readObject(ref json, (string name, ref Utf8JsonReader value) =>
        {
            if (!_members.TryGetValue(name, out var member))
                return false;
            member.read(ref value, record);
            return true;
        });
        return (T)record;
    }

    private static int depthOf(Type type) => type.BaseType == null ? 0 : 1 + depthOf(type.BaseType);

    private abstract class Member
    {
        public abstract void write(JsonOut json, object record);
        public abstract void read(ref Utf8JsonReader json, object record);
    }

    private sealed class Member<V>(FieldInfo field) : Member
    {
        public override void write(JsonOut json, object record) => JsonForm<V>.it.write(json, (V)field.GetValue(record)!);
        public override void read(ref Utf8JsonReader json, object record) => field.SetValue(record, JsonForm<V>.it.read(ref json));
    }
}
