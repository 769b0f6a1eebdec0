namespace TarloGame;

/// <summary>How near an element's eggs are to the next sure sprite of a high rarity.</summary>
public partial class BaseCountItemLogic
{
    public void setInfo(int element, int rare)
    {
        int count = SpriteSystemUtils.getCurSpriteEggBaseCount(element)[GRareTypeConfigEx.rareIndex[rare]];
        int target = GRareTypeConfigEx.rareBaseCount[rare];
        GRareTypeConfig config = GRareTypeConfig.getG(rare)!;
        model.groundLoader.url = model.iconLoader.url = config.baseCountIcon;
        model.iconLoader.fillAmount = (float)count / target;
        model.lightLoader.url = config.baseCountLightIcon;
        model.lightLoader.visible = count >= target;
        string kind = GElementTypeConfig.getG(element)!.describe;
        TipsWordLogic.explain(model, () => count >= target ? "下一个" + kind + "蛋必出" + config.name + "级！" : "再孵" + (target - count) + "个" + kind + "蛋，下一个必出" + config.name + "级");
        if (count >= target)
            model.tip.play();
    }
}
