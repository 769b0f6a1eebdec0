/*
 * Builds a test object of a given type by reflection. The private make picks a value by type and
 * hands anything with parts to fill or makeArray, which call make again for each part, one level
 * deeper, until a plain value or the depth limit ends the descent. One running number feeds the
 * plain values, and names gathers the stored fields met on the way.
 */
using System.Reflection;

namespace Tarlo.Tests;

/// <summary>Fills a record, and all that lies in it, with values that can be told from each other and from every default.</summary>
public sealed class FilledRecord
{
    private const int _deepest = 12;

    private int _last = 1000;

    /// <summary>The names of all fields that were filled.</summary>
    public readonly HashSet<string> names = [];

    public T make<T>() where T : class => (T)make(typeof(T), 0)!;

    private object? make(Type type, int depth)
    {
        // Records and lists use up a number too: the outermost record takes 1001, so a plain first
        // field gets 1002.
        int number = ++_last;
        if (type == typeof(int)) return number;
        // Beyond 32 bits, so a long that is cut to an int or uint on its way shows up.
        if (type == typeof(long)) return 5_000_000_000 + number;
        if (type == typeof(uint)) return uint.MaxValue - (uint)number;
        if (type == typeof(float)) return number + 0.25f;
        if (type == typeof(bool)) return number % 2 == 0;
        // The quote and the letters outside ASCII force the text writer to escape.
        if (type == typeof(string)) return "精灵\"" + number;
        if (type == typeof(SafeInt)) return new SafeInt(number);
        if (type.IsArray) return makeArray(type.GetElementType()!, depth);
        if (type.IsGenericType && type.GetInterface(nameof(ISList)) != null)
            return fill((ISList)Activator.CreateInstance(type)!, type.GetGenericArguments(), depth);
        if (type.IsGenericType && type.GetInterface(nameof(ISMap)) != null)
            return fill((ISMap)Activator.CreateInstance(type)!, type.GetGenericArguments(), depth);
        // Ends types that contain themselves: records are made at depths 0 to 12, and at 13 the
        // field gets null.
        return depth > _deepest ? null : fill(Activator.CreateInstance(type)!, depth);
    }

    private object fill(object record, int depth)
    {
        foreach (FieldInfo field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => field.GetCustomAttribute<NotStoredAttribute>() == null))
        {
            names.Add(field.Name);
            field.SetValue(record, make(field.FieldType, depth + 1));
        }
        return record;
    }

    private Array makeArray(Type element, int depth)
    {
        // The last place stays empty where it can.
        var array = Array.CreateInstance(element, 3);
        for (int i = 0; i < 2; i++)
            array.SetValue(make(element, depth + 1), i);
        return array;
    }

    private ISList fill(ISList list, Type[] types, int depth)
    {
        for (int i = 0; i < 2; i++)
            list.Add(make(types[0], depth + 1));
        return list;
    }

    private ISMap fill(ISMap map, Type[] types, int depth)
    {
        for (int i = 0; i < 2; i++)
            map.Add(make(types[0], depth + 1)!, make(types[1], depth + 1));
        return map;
    }
}
