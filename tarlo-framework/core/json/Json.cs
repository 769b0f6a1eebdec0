using System.Text;
using System.Text.Json;

namespace TarloEngine;

/// <summary>Objects as JSON text and back, in the one form that the save, the cloud service and the duel rooms share.</summary>
public static class Json
{
    private static readonly JsonReaderOptions _options = new() { MaxDepth = 110 };

    [ThreadStatic] private static JsonOut? _out;

    public static string toText<T>(T value) => Encoding.ASCII.GetString(write(value).written);

    /// <summary>The same text as bytes.</summary>
    public static byte[] toBytes<T>(T value) => write(value).written.ToArray();

    /// <exception cref="JsonFormatException">The text isn't JSON, or a member has the wrong kind.</exception>
    public static T? read<T>(string text) => read<T>(Encoding.UTF8.GetBytes(text));

    public static T? read<T>(ReadOnlySpan<byte> text)
    {
        try
        {
            var reader = new Utf8JsonReader(text, _options);
            reader.Read();
            var value = JsonForm<T>.it.read(ref reader);
            if (reader.Read())
                throw new JsonException("more than one value");
            return value;
        }
        catch (Exception e) when (JsonForms.isWrongKind(e))
        {
            throw new JsonFormatException("", e);
        }
    }

    private static JsonOut write<T>(T value)
    {
        var json = _out ??= new JsonOut();
        json.clear();
        JsonForm<T>.it.write(json, value);
        return json;
    }
}
