using System.Text.Json;

namespace Tarlo.Host;

/// <summary>Small facts that outlive the program, in a file of their own; each change is on disk when the call returns.</summary>
public sealed class Preferences
{
    private readonly KeptFile _file;
    private readonly Dictionary<string, JsonElement> _values;

    public Preferences(string path)
    {
        _file = new KeptFile(path, bytes => parse(bytes) != null);
        _file.read(out byte[] bytes);
        _values = parse(bytes) ?? [];
        if (_file.fault != "")
            Console.Error.WriteLine($"{path}: {_file.fault}");
    }

    public string getText(string key) =>
        _values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : "";

    public int getInt(string key) =>
        _values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out int number) ? number : 0;

    public bool has(string key) => _values.ContainsKey(key);

    public void setText(string key, string value) => set(key, JsonSerializer.SerializeToElement(value));

    public void setInt(string key, int value) => set(key, JsonSerializer.SerializeToElement(value));

    public void delete(string key)
    {
        if (_values.Remove(key))
            save();
    }

    private void set(string key, JsonElement value)
    {
        _values[key] = value;
        save();
    }

    private void save()
    {
        if (_file.write(JsonSerializer.SerializeToUtf8Bytes(_values), out string error) != FileState.Done)
            Machine.current.console.error($"{_file.path}: {error}");
    }

    private static Dictionary<string, JsonElement>? parse(byte[] bytes)
    {
        try
        {
            return bytes.Length == 0 ? null : JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(bytes);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
