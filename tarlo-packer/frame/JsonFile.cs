using System.Reflection;
using System.Text.Json;

namespace Tarlo.Packer;

/// <summary>
/// Holds a JSON file against the class that it is read into. A reader passes over a name that it doesn't know, and gives up the
/// whole file for one value of another kind.
/// </summary>
public static class JsonFile
{
    /// <returns>True when the class can be read from it.</returns>
    public static bool check<T>(string file, byte[] bytes, List<Problem> problems)
    {
        int before = problems.Count;
        var reader = new Utf8JsonReader(bytes);
        try
        {
            reader.Read();
            check(ref reader, typeof(T), "the file", (at, message) => problems.Add(new Problem(file, lineAt(bytes, at), message)));
            reader.Read();
        }
        catch (JsonException e)
        {
            problems.Add(new Problem(file, lineOf(e), reasonOf(e)));
        }
        return problems.Count == before;
    }

    public static int lineOf(JsonException e) => (int)(e.LineNumber ?? 0) + 1;

    /// <summary>Without the place, which stands before it.</summary>
    public static string reasonOf(JsonException e) => e.Message.Split(" LineNumber:")[0].Split(" Path:")[0];

    private static int lineAt(ReadOnlySpan<byte> bytes, long place) => 1 + bytes[..(int)place].Count((byte)'\n');

    private static void check(ref Utf8JsonReader reader, Type type, string name, Action<long, string> report)
    {
        long place = reader.TokenStartIndex;
        if (type.IsPrimitive || type == typeof(string))
        {
            if (findFault(ref reader, type) is { } fault)
                report(place, $"{name}: {fault}");
            reader.Skip();
            return;
        }
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            report(place, $"{name}: must be {{ … }}");
            reader.Skip();
            return;
        }
        Type? valueOfMap = type.GetInterfaces().FirstOrDefault(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IDictionary<,>))?.GetGenericArguments()[1];
        Dictionary<string, Type> members = valueOfMap == null ? membersOf(type) : [];
        var seen = new HashSet<string>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            (string member, place) = (reader.GetString()!, reader.TokenStartIndex);
            reader.Read();
            if (!seen.Add(member))
                report(place, $"\"{member}\" stands twice");
            if ((valueOfMap ?? members.GetValueOrDefault(member)) is { } inner)
                check(ref reader, inner, member, report);
            else
            {
                report(place, $"nothing reads \"{member}\"{Slip.hint(member, members.Keys)}");
                reader.Skip();
            }
        }
    }

    private static string? findFault(ref Utf8JsonReader reader, Type type) =>
        type == typeof(string) ? reader.TokenType == JsonTokenType.String ? null : "must be a text in quotes"
        : type == typeof(bool) ? reader.TokenType is JsonTokenType.True or JsonTokenType.False ? null : "must be true or false, without quotes"
        : reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out long number) && (type == typeof(long) || (int)number == number) ? null
        : "must be a whole number, without quotes";

    private static Dictionary<string, Type> membersOf(Type type) => type.GetMembers(BindingFlags.Public | BindingFlags.Instance)
        .Where(member => member is FieldInfo or PropertyInfo)
        .ToDictionary(member => member.Name, member => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType);
}
