/*
 * Holds a move's two places and the serial ids that go with it.
 */
using Tarlo.Host;

namespace Battle;

public class MoveCmdResultData
{
    public Vector2 fromPos;
    public Vector2 toPos;
    public SList<long> floatUnitSerialIDs = new();
}
