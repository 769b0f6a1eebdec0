namespace TarloGame;

public partial class BoardSpriteBatchReleaseData
{
    public int eleType;
}

/// <summary>Releases all unprotected sprites of the chosen rarities.</summary>
public partial class BoardSpriteBatchReleaseLogic
{
    private const uint _harmless = 0x4A2C5EFF, _warning = 0xDE3434FF;

    private readonly IntList qualityList = new();

    public override void onShow()
    {
        base.onShow();
        ItemSpriteBatchRelease[] itemList = [model.qualityDBtn, model.qualityCBtn, model.qualityBBtn, model.qualityABtn];
        for (int i = 0; i < itemList.Length; i++)
        {
            ItemSpriteBatchRelease item = itemList[i];
            item.pressEffect = item.pressEffectSelected = true;
            item.qualityLoader.url = GRareTypeConfig.getG(i + 1)?.iconUrl ?? "";
            item.onChanged.set(_ => onQualityBtn(item));
        }
        model.okBtn.setClick(_ => onOkBtn());
        refreshGoing();
    }

    private void onQualityBtn(ItemSpriteBatchRelease item)
    {
        int rare = int.Parse(item.data, System.Globalization.CultureInfo.InvariantCulture);
        if (item.selected)
            qualityList.add(rare);
        else if (qualityList.contains(rare))
            qualityList.remove(qualityList.indexOf(rare));
        refreshGoing();
    }

    /// <summary>No question follows the button, so who would go stands here before: in red if somebody was raised or belongs to the team.</summary>
    private void refreshGoing()
    {
        SpriteData[] going = [.. SpriteSystemUtils.getBatchRelease(showData.eleType, qualityList).Select(id => SpriteSystemUtils.getSpriteDataBySerialId(id)!)
            .OrderByDescending(sprite => sprite.level.v)];
        var ids = new SList<long>();
        var left = new SList<RewardData>();
        foreach (SpriteData sprite in going)
        {
            ids.add(sprite.serialID);
            left.addAll(SpriteSystemUtils.getSpriteReleaseRes(sprite));
        }
        left = UserSystemUtils.formatRewardList(left);
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(left);
        model.yieldList.itemRenderer = (index, cell) => ((ItemRes)cell).logic.setInfo(left[index]);
        model.yieldList.numItems = left.size();
        model.goingList.itemRenderer = (index, cell) =>
        {
            var card = (ItemSprite)cell;
            card.logic.onItemRender(index, ids, EnumSpriteShowType.dispatch);
            card.bgImg.visible = AdventureSystemUtils.isInTeam(ids[index]);
        };
        model.goingList.numItems = going.Length;
        model.listTip.visible = qualityList.isEmpty();
        int highest = going.Length == 0 ? 0 : going.Max(sprite => sprite.level.v);
        int ofTeam = going.Count(sprite => AdventureSystemUtils.isInTeam(sprite.serialID));
        model.goingLb.text = qualityList.isEmpty() ? "" : going.Length == 0 ? "没有可以遣散的精灵"
            : "会遣散" + going.Length + "只，最高Lv." + highest + (ofTeam > 0 ? "，有" + ofTeam + "只在队伍里" : "");
        model.goingLb.color = highest > 1 || ofTeam > 0 ? _warning : _harmless;
        model.towerLb.text = going.Length == 0 ? "" : getTowerWarning(ids);
    }

    /// <summary>No kind fights twice on a floor: whoever lets too many kinds go stands before a shut tower.</summary>
    private static string getTowerWarning(SList<long> going)
    {
        if (GTowerConfig.getG(GPlayer.data.adventure.towerLayer) is not { } floor)
            return "";
        int wanted = AdventureSystemUtilsTowerMode.getKinds(floor);
        int kinds = countKinds(static _ => true), left = countKinds(sprite => !going.contains(sprite.serialID));
        return left < wanted && left < kinds ? "只剩" + left + "种精灵，宝库塔下一层要" + wanted + "种" : "";

        static int countKinds(Func<SpriteData, bool> isMeant) => GPlayer.data.sprite.spriteData.Where(isMeant).Select(static sprite => sprite.spriteCfgId).Distinct().Count();
    }

    private void onOkBtn()
    {
        if (qualityList.isEmpty())
        {
            TopTextInfoLogic.refuse("至少选择一个品质");
            return;
        }
        EventSpriteBatchReleaseData.create(showData.eleType, qualityList).dispatch();
        dispose(-1);
    }
}
