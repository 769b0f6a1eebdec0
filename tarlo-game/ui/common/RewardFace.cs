namespace TarloGame;

/// <summary>Picture and name of a reward that tables and mails name by its kind and id.</summary>
internal readonly record struct RewardFace(string icon, string name)
{
    /// <param name="type">One of <see cref="EnumRewardType"/>.</param>
    public static RewardFace of(int type, int id) => type switch
    {
        EnumRewardType.item when GItemConfig.getG(id) is { } item => new(item.iconUrl, item.name),
        EnumRewardType.stone when GStoneConfig.getG(id) is { } stone => new(stone.commonIcon, stone.name),
        EnumRewardType.res when GResConfig.getG(id) is { } resource => new(resource.iconUrl, resource.name),
        // A later game knows it.
        _ => new("", ""),
    };

    public string count(long number) => name + "×" + number;
}
