namespace Battle;

public class RestCmdResultData
{
    /// <summary>Vitality that came back.</summary>
    public float reverseVit;
}
