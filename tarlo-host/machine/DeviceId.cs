using System.Text;

namespace Tarlo.Host;

/// <summary>
/// A number drawn at this machine's first start and kept with the player's data. The save can't be read without it, so it stands
/// in a file of its own and among the preferences.
/// </summary>
public sealed class DeviceId(string path, Preferences preferences)
{
    private const string _key = "deviceId";
    private const int _maxLength = 64;

    private readonly KeptFile _file = new(path, bytes => isId(Encoding.UTF8.GetString(bytes)));
    private string? _value;

    public string value => _value ??= read();

    /// <summary>
    /// Takes the id that a save names if one of the two places names it too. The other one was damaged, or has stayed behind when
    /// somebody moved here with their save: from now on both name it.
    /// </summary>
    public bool take(string id)
    {
        string known = preferences.getText(_key);
        if (!isId(id) || id != value && id != known)
            return false;
        if (id == value && id == known)
            return true;
        _value = id;
        keep(id);
        preferences.setText(_key, id);
        return true;
    }

    /// <summary>
    /// After somebody has copied another player's files over these: the preferences name this id again, and the file may name the other
    /// one, so that the next start takes either save.
    /// </summary>
    public void keepKnown() => preferences.setText(_key, value);

    private string read()
    {
        KeptState state = _file.read(out byte[] bytes);
        string known = preferences.getText(_key);
        string id = state == KeptState.Whole ? Encoding.UTF8.GetString(bytes).Trim() : isId(known) ? known : Guid.NewGuid().ToString("N");
        if (state == KeptState.Locked)
            return id;
        if (state != KeptState.Whole)
            keep(id);
        if (known == "")
            preferences.setText(_key, id);
        return id;
    }

    private void keep(string id)
    {
        if (_file.write(Encoding.UTF8.GetBytes(id), out string error) != FileState.Done)
            Machine.current.console.error($"{path}: {error}");
    }

    private static bool isId(string text) => text.Trim() is { Length: > 0 and <= _maxLength } id && id.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');
}
