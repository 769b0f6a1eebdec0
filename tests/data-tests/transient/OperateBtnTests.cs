/*
 * Checks the operate menu's two lookups: function buttons by key and skills by config id. The
 * buttons exist only after initFunctionInfos, so that call comes before they are changed.
 */
using TarloData;

namespace Tarlo.Tests;

public class OperateBtnTests
{
    [Fact]
    public void the_menu_knows_its_three_buttons_and_the_skills_that_can_be_used()
    {
        var buttons = new OperateBtnInfos();
        buttons.initFunctionInfos();
        buttons.setValiableFunctionInfo(EnumOperateFunctionialBtn.up, false, "no");
        // There is no key 4: the call is ignored and doesn't create a button.
        buttons.setValiableFunctionInfo(4, false, "no");
        Assert.Equal(["no", "", "", null], Enumerable.Range(1, 4).Select(key => buttons.getFunctionInfoByOperateKey(key)?.noSpellMsg));

        // 101 comes twice, and its later entry, which can't be used, is the one that counts.
        foreach (var (skill, can) in new[] { (101, true), (102, false), (103, true), (101, false) })
            buttons.addSkillInfo(new OperateBtnInfos.SkillInfo { skillCfgID = skill, spellable = can });
        Assert.Equal([103], buttons.getSpellableSkillCfgIDList());
        Assert.Null(buttons.getSkillInfoByCfgID(104));
    }
}
