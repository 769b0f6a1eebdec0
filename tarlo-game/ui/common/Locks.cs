namespace TarloGame;

/// <summary>What opens with the adventure level.</summary>
internal static class Locks
{
    /// <summary>Runs the action if the lock is open; tells from which level on otherwise.</summary>
    public static void open(int lockID, Action action)
    {
        if (UserSystemUtils.getFucLockState(lockID))
            action();
        else
            tell(lockID);
    }

    public static void tell(int lockID) => TopTextInfoLogic.refuse("冒险等级达到【" + GLockTypeConfig.getG(lockID)!.param + "级】解锁");
}
