namespace TarloSystem;

/// <summary>Grants one list of rewards. Screens hear of the bag's changes once, at the end.</summary>
internal sealed class RewardGranting
{
    /// <summary>Of an item whose pieces are made one by one; more is a mistake in somebody's list.</summary>
    public const int mostPieces = 1000;

    private readonly SList<RewardData> _result = new();
    private bool _resChanged, _stoneAdded;

    public void grant(RewardData reward)
    {
        switch (reward.rewardType)
        {
            case EnumRewardType.res:
                _result.add(reward);
                addRes(new ResData(reward.resID, reward.count, EnumResType.res));
                break;
            case EnumRewardType.item:
                openItem(reward);
                break;
            case EnumRewardType.stone when reward.stoneData != null:
                _result.add(reward);
                addStone(reward.stoneData);
                break;
            case EnumRewardType.sprite when reward.spriteData != null:
                _result.add(reward);
                EventAddSpriteData.create(reward.spriteData).dispatch();
                break;
        }
    }

    public SList<RewardData> finish()
    {
        if (_resChanged)
            EventResUpdateData.create().dispatch();
        if (_stoneAdded)
            EventStoneFormatData.create(GPlayer.data.bag.stoneSortType).dispatch();
        return _result;
    }

    private void openItem(RewardData reward)
    {
        if (GItemConfig.getG(reward.resID) is not { } item)
            refuse(reward.resID);
        else if (item.type == EnumItemType.randomElementAnima)
        {
            // One draw for the whole amount.
            if (ItemUtils.randomElementAnima(item.param) is { } anima)
                give(anima.resID, reward.count, EnumResType.anima);
            else
                refuse(item.key);
        }
        else
            for (int i = 0; i < Math.Min(reward.count, mostPieces); i++)
                openOne(item);
    }

    private void openOne(GItemConfig item)
    {
        switch (item.type)
        {
            case EnumItemType.randomElementSprite when ItemUtils.randomElementSprite(item.param, 0) is { } sprite:
                EventAddSpriteData.create(sprite).dispatch();
                _result.add(new RewardData { rewardType = EnumRewardType.sprite, resType = EnumResType.sprite, resID = sprite.spriteCfgId, count = 1, spriteData = sprite });
                break;
            case EnumItemType.randomShapeStone when ItemUtils.randomShapeStone(item.param) is { } stone:
                addStone(stone);
                _result.add(new RewardData { rewardType = EnumRewardType.stone, resType = EnumResType.stone, resID = stone.stoneCfgId, count = 1, stoneData = stone });
                break;
            case EnumItemType.gold:
                give(EnumResId.gold, item.param, EnumResType.gold);
                break;
            case EnumItemType.recoverEnergy:
                give(EnumResId.energy, item.param, EnumResType.power);
                break;
            default:
                refuse(item.key);
                break;
        }
    }

    private void give(int resId, int count, int resType)
    {
        addRes(new ResData(resId, count, resType));
        _result.add(new RewardData { rewardType = EnumRewardType.res, resType = resType, resID = resId, count = count });
    }

    private void addRes(ResData res)
    {
        if (UserSystemUtils.isCurrency(res.resID))
            EventUpdateCurrencyData.create(res).dispatch();
        else
        {
            ResUtils.onAddRes(res);
            _resChanged = true;
        }
    }

    private void addStone(StoneData stone)
    {
        EventStoneAddData.create(stone).dispatch();
        _stoneAdded = true;
    }

    private static void refuse(int id) => Ctrl.errorLog("[UserSystemUnits.onSendReward] 未处理的道具，无法发放奖励：" + id);
}
