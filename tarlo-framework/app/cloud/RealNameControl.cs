namespace TarloEngine;

/// <summary>Results of a real-name check beside <see cref="ResultData.OK"/>.</summary>
public static class EnumRealNameResultType
{
    /// <summary>The player must still prove a name.</summary>
    public const int none = -10;
    /// <summary>A minor may not play now.</summary>
    public const int nonage = -11;
}

/// <summary>What the service answers about a name.</summary>
public static class RealNameResponseState
{
    public const int ok = 0;
    public const int authing = 1;
    public const int fail = 2;
}

/// <summary>Asks the service for the player's real name where the channel wants it, and whether a minor may play now.</summary>
public class RealNameControl
{
    private const string _tag = "实名认证";
    private const int _failed = -1;
    private const int _recheckDelay = 10000;

    private static readonly ResultData _passed = new(ResultData.OK, "");
    private static readonly ResultData _needed = new(EnumRealNameResultType.none, "需要实名认证");

    private static PlayerBaseSaveData player => GameC.player.getData()!;

    public virtual void init() { }
    public virtual void dispose() { }
    public void tickCheck() { }

    /// <summary>A minor may not play on; the text says why.</summary>
    protected virtual void onAntiAddict(string message) { }

    /// <summary>The check at login: code 0 lets the player in.</summary>
    public void checkRealName(Action<ResultData> callback)
    {
        switch (player.realNameType)
        {
            case EnumRealNameType.none:
                CLHttpServerRequest.requestRealNameState(reply =>
                {
                    fixPlayerData(reply);
                    checkAntiAddict(callback);
                }, error => callback(fail(error)));
                break;
            case EnumRealNameType.nonage or EnumRealNameType.ok:
                checkAntiAddict(callback);
                break;
            default:
                Ctrl.errorLog(_tag, "认证状态无法处理");
                callback(_passed);
                break;
        }
    }

    /// <summary>Whether a minor may play now; asked again and again as long as the hour allows it anyway.</summary>
    public void checkAntiAddict(Action<ResultData> callback)
    {
        if (player.realNameType == EnumRealNameType.ok)
            callback(_passed);
        else if (player.realNameType == EnumRealNameType.none)
            callback(_needed);
        else if (!isNeedCheck())
        {
            callback(_passed);
            TimeDriver.instance.setTimeOut(() => checkAntiAddict(result => Ctrl.print("RealNameControl 防成谜检查：" + Json.toText(result))), _recheckDelay);
        }
        else if (player.cid.Length > 0)
            doCheckAntiAddict(player.cid, callback);
        else
        {
            Ctrl.errorLog(_tag, "未成年状态，没有cid记录");
            callback(_passed);
        }
    }

    public void doCheckAntiAddict(string cid, Action<ResultData> callback) => CLHttpServerRequest.requestAntiAddict(cid, reply =>
    {
        fixPlayerData(reply);
        if (reply.state == RealNameResponseState.ok)
        {
            callback(_passed);
            return;
        }
        callback(new ResultData(EnumRealNameResultType.nonage, reply.desc ?? ""));
        onAntiAddict(reply.desc ?? "");
    }, error => callback(fail(error)));

    /// <summary>Hands in what the player typed.</summary>
    public void requestVerify(string name, string card, Action<ResultData> callback) => CLHttpServerRequest.requestRealName(name, card, reply =>
    {
        fixPlayerData(reply);
        if (reply.state == RealNameResponseState.authing)
            callback(fail("系统繁忙，请稍后再试"));
        else if (reply.state == RealNameResponseState.fail)
            callback(fail("认证失败"));
        else
            checkAntiAddict(callback);
    }, error => callback(fail(error)));

    /// <summary>Whether the service must be asked at this hour of the game's zone.</summary>
    public bool isNeedCheck()
    {
        DateTime now = DateTime.UnixEpoch.AddMilliseconds(DateControl.getServerTimeMillis() + TimeUtils.zoneOffset);
        return now.DayOfWeek is >= DayOfWeek.Monday and <= DayOfWeek.Thursday || now.Hour is 20 or 21;
    }

    public void fixPlayerData(CLRealNameResponseData reply)
    {
        if (reply.state != RealNameResponseState.ok)
            player.realNameType = EnumRealNameType.none;
        else if (reply.adult == 1)
            player.realNameType = EnumRealNameType.ok;
        else
        {
            player.cid = reply.cid ?? "";
            player.realNameType = EnumRealNameType.nonage;
        }
    }

    public void fixPlayerData(CLAntiAddictResponseData reply)
    {
        if (reply.state == RealNameResponseState.ok && reply.adult == 1)
            player.realNameType = EnumRealNameType.ok;
    }

    public bool checkIDCard(string card) => IdentityCard.isValid(card);

    private static ResultData fail(string? text) => new(_failed, text ?? "");
}
