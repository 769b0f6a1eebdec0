using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Explains a skill: what it does, and from which rows it reaches which.</summary>
public partial class SpriteSkillDetailLogic
{
    private const int _hit = 1, _ownSide = 2, _rows = 3;

    /// <param name="viewOwn">The viewer stands on the caster's side, which is the lower one.</param>
    public void refreshUI(int skillId, bool viewOwn)
    {
        if (GBattleSkillConfig.getG(skillId) is not { } skill)
            return;
        GElementTypeConfig? element = GElementTypeConfig.getG(skill.skillelement);
        model.bgLoader.url = element?.skillInfoBoardUrl ?? "";
        model.bgEleLoader.url = element?.intentionBoardUrl ?? "";
        model.bigEleLoader.url = skill.skillIcon;
        model.smallEleLoader.visible = skill.change == 1;
        if (skill.change == 1)
            model.smallEleLoader.url = element?.iconUrl ?? "";
        model.nameLb.text = skill.name;
        model.roundLb.text = rounds(skill.coolround);
        model.descLb.text = skill.describe;
        refreshSkillDescList(skill);
        refreshSkillTarget(skill, viewOwn);
    }

    private static string rounds(int count) => count < 1 ? "无冷却" : count + "回合";

    // ---- what it does ----

    private void refreshSkillDescList(GBattleSkillConfig skill)
    {
        string[] lines = [power(skill), getSkillBuffDesc(skill) ?? getSkillStateDesc(skill) ?? ""];
        int count = lines[1] == "" ? 1 : 2;
        model.effectList.itemRenderer = (index, cell) => ((ItemSpriteSkillDetailEffect)cell).descLb.text = lines[index];
        model.effectList.numItems = count;
        model.effectList.resizeToFit(count);

        string specials = getSkillSpecialDesc(skill);
        model.specialEffectLb.text = "附加：" + specials;
        model.gSpecial.visible = specials != "";
    }

    private static string getSkillSpecialDesc(GBattleSkillConfig skill) =>
        string.Join("，", skill.specialArr.Select(GSpecialTypeConfig.getG).Where(row => row != null).Select(row => row!.describe));

    private static string power(GBattleSkillConfig skill) =>
        "威力：" + SpriteTexts.plain(skill.attributescale * 100) + "%" + GAttributeConfig.getG(skill.attributetype)?.describe;

    private static string? getSkillBuffDesc(GBattleSkillConfig skill) =>
        GBattleBuffConfig.getG(skill.buffKey) is { } row ? "属性：" + SpriteTexts.buff(row) + "（" + rounds(row.round) + "）" : null;

    private static string? getSkillStateDesc(GBattleSkillConfig skill) => GBattleStateConfig.getG(skill.stateKey) is { } row
        ? (StateCtrl.isAbnormal(row.type) || StateCtrl.isImmune(row.type) ? "异常：" : "状态：") + EnumStateType.names[row.type] + "（" + rounds(row.round) + "）" : null;

    // ---- where it reaches: the far side above, the viewer's below ----

    private void refreshSkillTarget(GBattleSkillConfig skill, bool viewOwn)
    {
        Loader[] far = [model.target1_1Loader, model.target1_2Loader, model.target1_3Loader];
        Loader[] near = [model.target2_1Loader, model.target2_2Loader, model.target2_3Loader];
        (Loader[] caster, Loader[] target) = viewOwn ? (near, far) : (far, near);
        (model.farLb.text, model.nearLb.text) = viewOwn ? ("目标", "站位") : ("站位", "目标");
        bool isOwnSide = skill.skilltarget == _ownSide;
        bool isMirrored = viewOwn != isOwnSide;
        foreach (Loader cell in target)
            cell.setScale(1, isMirrored ? -1 : 1);
        for (int row = 1; row <= _rows; row++)
            caster[row - 1].url = skill.skillposition.Contains(row) ? GConstant.skillDetailYellow : GConstant.skillDetailEmpty;

        int[] reached = [.. skill.skillrange.Split('&', '|', '>').Select(part => int.TryParse(part, out int row) ? row : 0).Where(row => row > 0)];
        for (int row = 1; row <= _rows; row++)
            target[isOwnSide ? _rows - row : row - 1].url = reached.Length == 0 || row < reached.Min() || row > reached.Max()
                ? GConstant.skillDetailEmpty : skill.type == _hit ? GConstant.skillDetailRed : GConstant.skillDetailGreen;
        setSkillTargetLink(skill.skillrange, reached, isOwnSide, viewOwn);
    }

    /// <summary>Between the rows stands how they combine: all, one of them, or the first that is filled.</summary>
    private void setSkillTargetLink(string range, int[] reached, bool isOwnSide, bool viewOwn)
    {
        Loader[] links = viewOwn ? [model.link1_1_2Loader, model.link1_2_3Loader] : [model.link2_1_2Loader, model.link2_2_3Loader];
        foreach (Loader link in (Loader[])[model.link1_1_2Loader, model.link1_2_3Loader, model.link2_1_2Loader, model.link2_2_3Loader])
            link.url = "";
        if (reached.Length < 2)
            return;
        bool isRising = reached[0] < reached[1];
        string picture = range.Contains('&') ? GConstant.skillDetailAnd : range.Contains('|') ? GConstant.skillDetailOr
            : isRising ^ isOwnSide ^ !viewOwn ? GConstant.skillDetailGt : GConstant.skillDetailLt;
        foreach (int row in reached.Order().SkipLast(1))
            if (row < _rows)
                links[isOwnSide ? _rows - 1 - row : row - 1].url = picture;
    }
}
