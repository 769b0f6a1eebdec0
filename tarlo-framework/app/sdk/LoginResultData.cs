namespace TarloEngine;

/// <summary>How an account login ended, and who logged in.</summary>
public struct LoginResultData
{
    public ResultData result;
    public NativeUser? nativeUser;
}
