using Tarlo.Host;
using TarloEngine;

namespace TarloPlugin;

/// <summary>The person who plays from a data folder. Copied to another folder, the file makes the same person play there.</summary>
[JsonRecord]
public partial class LocalAccount
{
    private const string _prefix = "desktop_";

    public string openId = "";
    public string name = "";

    private static string path => Machine.current.folders.data + "/account.json";

    /// <summary>Reads the folder's person, or draws one at the first login.</summary>
    /// <exception cref="InvalidDataException">The file holds nobody. It stays as it is: the person may have a save in the cloud.</exception>
    /// <exception cref="IOException">The new person can't be kept, and would be a stranger to their own cloud save at the next login.</exception>
    public static LocalAccount load()
    {
        if (FileUtils.fileExists(path))
            return Json.read<LocalAccount>(FileUtils.readFileForUTF(path) ?? "") is { openId.Length: > 0 } known ? known : throw new InvalidDataException("account.json 内容错误");
        var account = new LocalAccount { openId = _prefix + Guid.NewGuid().ToString("N"), name = "玩家" + Random.Shared.Next(1000, 10000) };
        return FileUtils.writeFileForUTF(path, Json.toText(account)) ? account : throw new IOException("account.json 无法写入");
    }
}
