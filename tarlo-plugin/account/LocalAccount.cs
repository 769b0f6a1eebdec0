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

    /// <summary>Reads the folder's person, or draws one at the first login.</summary>
    /// <exception cref="InvalidDataException">The file holds nobody. It stays as it is: the person may have a save in the cloud.</exception>
    /// <exception cref="IOException">The new person can't be kept, and would be a stranger to their own cloud save at the next login.</exception>
    public static LocalAccount load()
    {
        var file = new KeptFile(Machine.current.folders.data + "/account.json", bytes => parse(bytes) != null);
        KeptState state = file.read(out byte[] bytes);
        if (state != KeptState.Missing)
            return parse(bytes) ?? throw new InvalidDataException(state == KeptState.Locked ? "account.json 暂时无法读取" : "account.json 内容错误");
        var account = new LocalAccount { openId = _prefix + Guid.NewGuid().ToString("N"), name = "玩家" + Random.Shared.Next(1000, 10000) };
        return file.write(Json.toBytes(account), out _) == FileState.Done ? account : throw new IOException("account.json 无法写入");
    }

    private static LocalAccount? parse(byte[] bytes)
    {
        try
        {
            return Json.read<LocalAccount>(bytes) is { openId.Length: > 0 } known ? known : null;
        }
        catch (JsonFormatException)
        {
            return null;
        }
    }
}
