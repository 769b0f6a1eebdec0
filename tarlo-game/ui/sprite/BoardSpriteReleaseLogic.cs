namespace TarloGame;

public partial class BoardSpriteReleaseData
{
    public long spriteSerialId;
    /// <summary>The element of the grid; the next selected sprite comes from there.</summary>
    public int eleType;
}

/// <summary>Lists what a released sprite leaves. Rare ones are asked about twice.</summary>
public partial class BoardSpriteReleaseLogic
{
    public override void onShow()
    {
        base.onShow();
        model.cancelBtn.setClick(_ => dispose());
        model.okBtn.setClick(_ => onOkBtn());
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
            return;
        SList<RewardData> rewardList = SpriteSystemUtils.getSpriteReleaseRes(sprite);
        model.resList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewardList[index], EnumItemCommonResShowType.spriteRelease);
        model.resList.numItems = rewardList.size();
    }

    private void onOkBtn()
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
            return;
        if (sprite.rare < GRareType.S)
            release(sprite);
        else
            BoardMessageBoxLogic.warn("当前遣散的是【" + (sprite.rare == GRareType.S ? "S" : "SS") + "级】精灵，确认要继续遣散吗？", "是的", "不了", () => release(sprite), cancelFunc: static () => dispose(-1));
    }

    private void release(SpriteData sprite)
    {
        SpriteFarewellLogic.release(sprite, showData.eleType);
        dispose(-1);
    }
}
