/*
 * Parses an effect's JSON into EmitterLook values and wraps them in a scene template. The method
 * read calls readLooks and gives each look its own ParticleSystem. The serializer works with
 * _options, whose converters accept colours and spans in short forms, and its JsonException is
 * passed on as InvalidDataException.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Tarlo.Host;

namespace Tarlo.Toolkit;

/// <summary>Reads an effect: a list of emitters, as they lie in <c>content/effects/</c>.</summary>
public static class EffectFile
{
    /// <summary>
    /// A member that EmitterLook lacks is an error, so a misspelt name fails instead of silently
    /// leaving the default. ColourConverter is chosen by type, so it handles every uint read with
    /// these options.
    /// </summary>
    private static readonly JsonSerializerOptions _options = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase), new ColourConverter(), new SpanConverter() },
    };

    /// <summary>A template with one particle system for each emitter.</summary>
    /// <exception cref="InvalidDataException">The file isn't an effect; the message says where.</exception>
    public static SceneObject read(string name, ReadOnlySpan<byte> json)
    {
        SceneObject template = SceneObject.template(name);
        foreach (EmitterLook look in readLooks(json))
            template.add(new ParticleSystem { look = look });
        return template;
    }

    /// <exception cref="InvalidDataException">The file isn't an effect; the message says where.</exception>
    public static EmitterLook[] readLooks(ReadOnlySpan<byte> json)
    {
        try
        {
            // The JSON value null counts as a list without emitters; empty input is a
            // JsonException.
            return JsonSerializer.Deserialize<EmitterLook[]>(json, _options) ?? [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }

    /// <summary>"#rrggbb" or "#rrggbbaa".</summary>
    private sealed class ColourConverter : JsonConverter<uint>
    {
        public override uint Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Color.tryParse(reader.GetString(), out Color color) ? color.toRgba() : throw new JsonException("no colour: " + reader.GetString());

        /// <summary>
        /// Eight digits with leading zeros kept and alpha last: 0x00FF00FF becomes "#00ff00ff".
        /// </summary>
        public override void Write(Utf8JsonWriter writer, uint value, JsonSerializerOptions options) => writer.WriteStringValue("#" + value.ToString("x8"));
    }

    /// <summary>A number, or [from, to].</summary>
    private sealed class SpanConverter : JsonConverter<EmitterLook.Span>
    {
        public override EmitterLook.Span Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // GetSingle doesn't move the reader on, so both calls see the same number: 5 becomes
            // the span from 5 to 5.
            if (reader.TokenType == JsonTokenType.Number)
                return new EmitterLook.Span(reader.GetSingle(), reader.GetSingle());
            float[] both = JsonSerializer.Deserialize<float[]>(ref reader) ?? [];
            // One or three numbers are refused. The first may be the larger, as in [2, 0] for a
            // size that shrinks.
            return both is [var from, var to] ? new EmitterLook.Span(from, to) : throw new JsonException("write [from, to]");
        }

        public override void Write(Utf8JsonWriter writer, EmitterLook.Span value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, new[] { value.from, value.to });
    }
}
