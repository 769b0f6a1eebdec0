namespace TarloData;

/// <summary>Talents need no index.</summary>
public class GSpriteTalentConfigEx : IConfigEx
{
    public void onInit()
    {
    }
}
