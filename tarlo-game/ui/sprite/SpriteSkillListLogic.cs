using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A sprite's skills in a row. While a finger rests on one, a tip explains it.</summary>
public partial class SpriteSkillListLogic
{
    /// <param name="viewOwn">The skills are seen from the player's side.</param>
    /// <param name="renderFrom">One of <see cref="EnumSpriteSkillFrom"/>: where the tip stands.</param>
    public void renderSkillList(GSpriteInfoConfig config, bool viewOwn, int renderFrom)
    {
        SList<int> skills = SpriteSystemUtils.getSpriteSkillList(config.skillArr);
        model.skillList.itemRenderer = (index, cell) =>
        {
            if (GBattleSkillConfig.getG(skills[index]) is not { } skill)
                return;
            var item = (ItemSpriteSkill)cell;
            item.skillLoader.url = skill.skillIcon;
            item.bgLoader.url = GElementTypeConfig.getG(skill.skillelement)?.intentionBoardUrl ?? "";
            item.title = skill.name;
            item.onTouchBegin.set(touch =>
            {
                touch.captureTouch();
                TipsSpriteSkillDetailLogic.show(new TipsSpriteSkillDetailData { skillId = skill.key, viewOwn = viewOwn, posCb = tip => place(tip, item, renderFrom) }, null);
            });
            item.onTouchEnd.set(static _ => TipsSpriteSkillDetailLogic.dispose(-1));
        };
        model.skillList.numItems = skills.size();
    }

    private static void place(TipsSpriteSkillDetail tip, UIObject item, int renderFrom)
    {
        Vector2 corner = item.localToRoot(default);
        float width = tip.content.width, height = tip.content.height;
        tip.skillDetail.fromController.selectedIndex = renderFrom;
        if (renderFrom == EnumSpriteSkillFrom.spriteInfo)
            tip.setXY(corner.x - width + 5, corner.y - 85);
        else
            tip.setXY(corner.x - width / 2 + 52, corner.y - height + 30);
    }
}
