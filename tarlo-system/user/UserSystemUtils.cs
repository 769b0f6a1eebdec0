using System.Globalization;

namespace TarloSystem;

/// <summary>Rules and queries of the player's own record: clock, currencies and energy.</summary>
public static partial class UserSystemUtils
{
    private const int _shortIdLength = 10;
    private static readonly string[] _suffixes = ["", "K", "M", "B", "T"];

    private static SDUserData user => GPlayer.data.user;

    /// <summary>The clock of all rules: the latest time of the server, in ms.</summary>
    public static long getCurServerTimeMillis() => user.timeData.curServerTime;

    public static int getGold() => user.currency.gold;
    public static int getDiamond() => user.currency.diamond;
    public static int getEnergy() => user.energyData.count;

    /// <summary>The amount of gold, diamonds or energy; 0 for anything else.</summary>
    public static SafeInt getCurrencyById(int resId) => resId switch
    {
        EnumResId.energy => user.energyData.count,
        EnumResId.diamond => user.currency.diamond,
        EnumResId.gold => user.currency.gold,
        _ => 0,
    };

    public static bool isCurrency(int resId) => resId is EnumResId.gold or EnumResId.diamond or EnumResId.energy;

    public static bool isGoldEnough(int target) => getGold() >= target;
    public static bool isDiamondEnough(int target) => getDiamond() >= target;
    public static bool isEnergyEnough(int target) => getEnergy() >= target;

    /// <summary>Adds a change, which may be negative; refuses what would leave less than nothing.</summary>
    public static bool setGold(int change) => tryChange(ref user.currency.gold, change);
    public static bool setDiamond(int change) => tryChange(ref user.currency.diamond, change);

    /// <summary>Like gold; spending starts the recovery anew.</summary>
    public static bool setEnergy(int change)
    {
        if (!tryChange(ref user.energyData.count, change))
            return false;
        if (change < 0)
            user.energyData.useTime = getCurServerTimeMillis();
        return true;
    }

    private static bool tryChange(ref SafeInt balance, int change)
    {
        if (change < 0 && (long)balance.v + change < 0)
            return false;
        balance.grow(change);
        return true;
    }

    public static void setCurrency(ResData change)
    {
        switch (change.resID)
        {
            case EnumResId.gold: setGold(change.count); break;
            case EnumResId.diamond: setDiamond(change.count); break;
            case EnumResId.energy: setEnergy(change.count); break;
        }
    }

    public static int getMaxEnergy() => GConstant.maxPowrCount;

    /// <summary>Ms for one point of energy.</summary>
    public static int getEenergyRecorveryTime() => GConstant.powerRecoverTime * (int)TimeUtils.secondTime;

    /// <summary>The start of the player's id, as screens show it.</summary>
    public static string getShortUid()
    {
        string id = GPlayer.data.saveUuid;
        return id.Length <= _shortIdLength ? id : id[.._shortIdLength];
    }

    public static bool alreadyGetReceivePack(string code)
    {
        string asked = CLReceivePackRequestData.getForm(code);
        // Older saves hold codes as they were typed.
        foreach (string used in user.receivePackList)
            if (CLReceivePackRequestData.getForm(used) == asked)
                return true;
        return false;
    }

    /// <summary>"999", "1.0K", "1.5M".</summary>
    public static string formatNumber(int number)
    {
        if (number < 1000)
            return number.ToString(CultureInfo.InvariantCulture);
        double value = number;
        int suffix = 0;
        // A value that would round up to 1000.0 belongs to the next suffix.
        while (suffix < _suffixes.Length - 1 && value >= 999.95)
        {
            value /= 1000;
            suffix++;
        }
        return value.ToString("0.0", CultureInfo.InvariantCulture) + _suffixes[suffix];
    }
}
