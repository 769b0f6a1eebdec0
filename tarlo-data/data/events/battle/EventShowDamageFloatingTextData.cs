using Battle;
using Tarlo.Host;

namespace TarloData;

/// <summary>Show a floating damage or healing number.</summary>
[SysEventData(10067)]
public partial class EventShowDamageFloatingTextData
{
    public string damageValue = "";
    public bool isCure;
    public Vector2 pos;
    public int skillElementType;
    public bool isHitSucess;
    public bool isCrit;
    public short elementEffectType = EnumElementEffectType.noIncreaseAndWeanken;
}
