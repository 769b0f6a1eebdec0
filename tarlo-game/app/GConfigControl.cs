using TarloEngine;

namespace TarloGame;

public class GConfigControl : ConfigControl
{
    /// <summary>Raised whenever older saves need an upgrade step.</summary>
    public override int getDBDataVersion() => 6;
}
