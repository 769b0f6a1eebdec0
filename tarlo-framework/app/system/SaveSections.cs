namespace TarloEngine;

/// <summary>Finds a system's section in the player's save by the name of its class: SDUserData lies in the field "user".</summary>
public static class SaveSections
{
    public static BaseSaveData? get(PlayerBaseSaveData? data, Type section)
    {
        if (data == null)
        {
            Ctrl.errorLog("存档数据中不该找不到");
            return null;
        }
        string name = getFieldName(section);
        var value = GenericUtils.getObjectFieldValue<BaseSaveData>(data, name);
        if (value == null)
            Ctrl.errorLog("存档数据中不该找不到" + name);
        return value;
    }

    public static string getFieldName(Type section)
    {
        string name = section.Name;
        if (name.StartsWith("SD", StringComparison.Ordinal))
            name = name[2..];
        if (name.EndsWith("Data", StringComparison.Ordinal))
            name = name[..^4];
        return name.Length == 0 ? name : char.ToLowerInvariant(name[0]) + name[1..];
    }
}
