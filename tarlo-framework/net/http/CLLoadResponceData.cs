namespace TarloEngine;

/// <summary>A fetched save.</summary>
public class CLLoadResponceData : CLBaseRequestData
{
    /// <summary>The save's image in Base64.</summary>
    public string saveStr = "";
}
