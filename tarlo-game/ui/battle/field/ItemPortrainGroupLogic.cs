using Battle;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A close-up of whoever casts, with the skill's name.</summary>
public partial class ItemPortrainGroupLogic
{
    private TextField[] words => [model.word_1, model.word_2, model.word_3, model.word_4];

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.show_1, model.show_2, model.show_3);

    public void insertPortrait(BattleInsertPortraitMsg insertPortraitMsg, ItemUnitLogic itemUnit)
    {
        GBattleSkillConfig skill = GBattleSkillConfig.getG(insertPortraitMsg.skillConfigID)!;
        Transition? show = skill.name.Length switch { 2 => model.show_1, 3 => model.show_2, 4 => model.show_3, _ => null };
        if (show == null)
        {
            Ctrl.errorLog("[ItemPortrainGroupLogic.insertPortrait] 插入立绘失败！技能名字长度超过4");
            return;
        }
        GElementTypeConfig element = GElementTypeConfig.getG(skill.skillelement)!;
        uint color = Color.tryParse(element.skillNameColor, out Color parsed) ? parsed.toRgba() : Color.white.toRgba();
        model.portrainIcon.url = itemUnit.getSpriteInfoConfig()?.bodyUrl ?? "";
        model.portrainBg.url = element.skillRibbonUrl;
        model.sigh.color = color;
        for (int i = 0; i < skill.name.Length; i++)
            (words[i].text, words[i].color) = (skill.name[i].ToString(), color);
        model.showController.selectedPage = "show";
        show.play(playOver);
    }

    private void playOver() => model.showController.selectedPage = "hide";
}
