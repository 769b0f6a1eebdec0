using System.Text;

namespace Tarlo.Host;

/// <summary>
/// A number drawn at this machine's first start; its saves name it. Each number whose saves are at home here is the name of a file
/// beside them, so whoever copies folders, or keeps those of two machines alike, brings the numbers together and loses none.
/// </summary>
public sealed class DeviceId(string data, Preferences preferences)
{
    private const string _key = "deviceId";
    private const int _maxLength = 64;

    private readonly string _folder = data + "/devices/";
    private string? _value;

    public string value => _value ?? use(find());

    /// <summary>Takes the number that a save names if such saves are at home here.</summary>
    public bool take(string id)
    {
        bool isAtHome = id == value || isId(id) && File.Exists(_folder + id);
        if (isAtHome)
            use(id);
        return isAtHome;
    }

    /// <summary>Goes before each write of a save: somebody may have put another folder in the place of this one.</summary>
    public void keep() => keep(value);

    private string use(string id)
    {
        _value = id;
        keep(id);
        if (preferences.getText(_key) != id)
            preferences.setText(_key, id);
        return id;
    }

    private string find()
    {
        // Where the number stood before it had a place among others.
        if (new KeptFile(data + "/device.id", bytes => isId(toId(bytes))).read(out byte[] old) == KeptState.Whole)
            keep(toId(old));
        string known = preferences.getText(_key);
        return isId(known) ? known : getKept() ?? Guid.NewGuid().ToString("N");
    }

    private string? getKept() => Directory.Exists(_folder) ? Directory.GetFiles(_folder).Select(Path.GetFileName).FirstOrDefault(name => isId(name!)) : null;

    /// <summary>What keeps this from being written keeps the save, too, and there it is told.</summary>
    private void keep(string id)
    {
        if (!File.Exists(_folder + id))
            WholeFile.write(_folder + id, Encoding.UTF8.GetBytes(id), out _);
    }

    private static string toId(byte[] bytes) => Encoding.UTF8.GetString(bytes).Trim();

    private static bool isId(string text) => text.Length is > 0 and <= _maxLength && text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');
}
