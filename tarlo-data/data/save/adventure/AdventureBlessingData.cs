/*
 * One blessing, listed by rooms and by the running adventure.
 */
namespace TarloData;

[JsonRecord]
public partial class AdventureBlessingData : BaseSaveData
{
    public int elementType;
    public int blessingID;
}
