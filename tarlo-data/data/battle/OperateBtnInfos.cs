/*
 * Collects, for one unit, the state of its skill buttons and of its fixed buttons, each in a map
 * of its own. Skills are added one by one with their verdict already set. The fixed buttons must
 * first be made by initFunctionInfos, and setValiableFunctionInfo then blocks or frees them
 * singly.
 */
namespace TarloData;

/// <summary>Which buttons of the operation menu a unit may use, and why not the others.</summary>
[JsonRecord]
public partial class OperateBtnInfos
{
    public class SkillInfo
    {
        public int skillCfgID;
        public bool spellable;
        /// <summary>One of <see cref="EnumNotSpellSkillType"/>.</summary>
        public int notSpellType;
        public string? notSpellMsg;
    }

    public class FunctionInfo
    {
        /// <summary>One of <see cref="EnumOperateFunctionialBtn"/>.</summary>
        public int btnType;
        public bool spellable;
        public string noSpellMsg = "";
    }

    /// <summary>
    /// Keyed by the skill's configuration id.
    /// </summary>
    private readonly SMap<int, SkillInfo> _skillInfos = new();
    private SMap<int, FunctionInfo> _functionInfos = new();

    public void addSkillInfo(SkillInfo info) => _skillInfos.put(info.skillCfgID, info);

    public SList<int> getSpellableSkillCfgIDList()
    {
        var list = new SList<int>();
        foreach (SkillInfo info in _skillInfos)
            if (info.spellable)
                list.add(info.skillCfgID);
        return list;
    }

    public SkillInfo? getSkillInfoByCfgID(int skillCfgID) => _skillInfos.get(skillCfgID);

    /// <summary>Makes the buttons that every unit has, all available.</summary>
    public void initFunctionInfos()
    {
        // A fresh map drops earlier blocks and their messages.
        _functionInfos = new SMap<int, FunctionInfo>();
        // Relies on the button numbers running without a gap from 1 to Count: up 1, rest 2, down
        // 3.
        for (int key = 1; key <= EnumOperateFunctionialBtn.Count; key++)
            _functionInfos.put(key, new FunctionInfo { btnType = key, spellable = true });
    }

    public void setValiableFunctionInfo(int key, bool spellable, string noSpellMsg)
    {
        // A key without a button, such as 0 or one set before initFunctionInfos, is ignored.
        if (_functionInfos.get(key) is { } info)
            (info.spellable, info.noSpellMsg) = (spellable, noSpellMsg);
    }

    public FunctionInfo? getFunctionInfoByOperateKey(int key) => _functionInfos.get(key);
}
