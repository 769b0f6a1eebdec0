using System.Text.Json;

namespace TarloEngine;

/// <summary>A record that writes and reads its own members as JSON. Usually generated, see <see cref="JsonRecordAttribute"/>.</summary>
public interface IJsonRecord
{
    void writeMembers(JsonOut json);

    /// <summary>Reads the value that the reader stands on into the member of that name; false when there is no such member.</summary>
    bool readMember(string name, ref Utf8JsonReader json);
}

/// <summary>
/// Makes a partial class a JSON record: its members are its public fields under their own names.
/// Fields marked <see cref="NotStoredAttribute"/> are left out.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class JsonRecordAttribute : Attribute;
