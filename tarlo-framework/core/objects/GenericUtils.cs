using System.Reflection;

namespace TarloEngine;

/// <summary>Public members of an object by name.</summary>
public static class GenericUtils
{
    /// <summary>The field's value; null if there is no such field.</summary>
    public static T? getObjectFieldValue<T>(object obj, string name) where T : class => (T?)getField(obj, name)?.GetValue(obj);

    public static void setObjectFieldValue(object obj, string name, object? value) => getField(obj, name)?.SetValue(obj, value);

    public static bool containProperty(object? instance, string name) => instance != null && name != "" && instance.GetType().GetProperty(name) != null;

    private static FieldInfo? getField(object obj, string name) => obj.GetType().GetField(name, BindingFlags.Public | BindingFlags.Instance);
}
