using System.Text.Json;

namespace Tarlo.Host;

/// <summary>Small facts that outlive the program, in a file of their own; each change is on disk when the call returns.</summary>
public sealed class Preferences(string path)
{
    private readonly Dictionary<string, JsonElement> _values = load(path);

    public string getText(string key, string standard = "") =>
        _values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : standard;

    public int getInt(string key, int standard = 0) =>
        _values.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out int number) ? number : standard;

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
        if (WholeFile.write(path, JsonSerializer.SerializeToUtf8Bytes(_values), out string error) != FileState.Done)
            Machine.current.console.error($"{path}: {error}");
    }

    private static Dictionary<string, JsonElement> load(string path)
    {
        FileState state = WholeFile.read(path, out byte[] bytes, out string error);
        if (state == FileState.Missing)
            return [];
        try
        {
            if (state == FileState.Done && JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(bytes) is { } values)
                return values;
        }
        catch (JsonException e)
        {
            error = e.Message;
        }
        // The next change would write over it: what may still be read by somebody is kept.
        Console.Error.WriteLine($"{path}: {error}");
        WholeFile.putAside(path);
        return [];
    }
}
