namespace TarloEngine;

/// <summary>The plain form of the name service's answers, as a channel's own check gives them.</summary>
public class BaseRealNameData
{
    public int code;
    public string message = "";
}

/// <summary>The answer to a typed name. <see cref="state"/> is one of <see cref="RealNameResponseState"/>.</summary>
public class RealNameVerifyData : BaseRealNameData
{
    public int state;
    /// <summary>1 for an adult.</summary>
    public int adult;
    public string cid = "";
}

/// <summary>How far the check of a name has come.</summary>
public class RealNameIDStatusData : RealNameVerifyData;

/// <summary>Whether a minor may play now, and if not, why.</summary>
public class RealNameAntiAddictData : BaseRealNameData
{
    public int state;
    public int adult;
    public string desc = "";
}
