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
        if (count >= target)
            model.tip.play();
    }
}
