/*
 * Pairs an id with a flag for having been looked at.
 */
namespace TarloData;

[JsonRecord]
public partial class AdventureTeachData : BaseSaveData
{
    public int id;
    public bool isLook;
}
