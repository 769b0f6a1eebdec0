using System.Text;
using System.Text.Json;

namespace TarloEngine;

/// <summary>Objects as JSON text and back, in the one form that the save, the cloud service and the duel rooms share.</summary>
public static class Json
{
    private static readonly JsonReaderOptions _options = new() { MaxDepth = 110 };

    [ThreadStatic] private static JsonOut? _out;

    /// <summary>What is being read comes from outside the player's own save.</summary>
    [ThreadStatic] internal static bool isForeign;

    public static string toText<T>(T value) => Encoding.ASCII.GetString(write(value).written);

    /// <summary>The same text as bytes.</summary>
    public static byte[] toBytes<T>(T value) => toSpan(value).ToArray();

    /// <summary>The same bytes without a copy, good until this thread writes the next JSON.</summary>
    public static ReadOnlySpan<byte> toSpan<T>(T value) => write(value).written;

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

    /// <summary>Reads what another player or a service has sent: its serial numbers leave this program's own counter alone.</summary>
    public static T? readForeign<T>(string text) => readForeign<T>(Encoding.UTF8.GetBytes(text));

    public static T? readForeign<T>(ReadOnlySpan<byte> text)
    {
        bool before = isForeign;
        isForeign = true;
        try
        {
            return read<T>(text);
        }
        finally
        {
            isForeign = before;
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
