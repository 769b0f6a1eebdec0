namespace TarloGame;

public partial class BoardRewardAdData
{
    public int adType;
    public Action<ResultData> playOverFunc = static _ => { };
    /// <summary>Empty takes the offer's own.</summary>
    public string title = "";
}

/// <summary>Offers a video that grants gold or energy.</summary>
public partial class BoardRewardAdLogic
{
    public override void onShow()
    {
        base.onShow();
        model.adBtn.logic.initAD(showData.adType, showData.playOverFunc);
        setInfo(GAdvertTypeConfig.getG(showData.adType)!);
    }

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => setInfo(GAdvertTypeConfig.getG(showData.adType)!);

    private void setInfo(GAdvertTypeConfig row)
    {
        model.titleLb.text = showData.title != "" ? showData.title : row.describe;
        AdTexts.show(row, model.adBtn, model.desLb, model.scrollLb, model.countTipLb, model.progressLb);
        if (showData.adType == GAdvertType.MoreGold)
            showGain(EnumResId.gold, GAdventureLevelConfig.atLevel(UserSystemUtils.getAdventureLevelData().level)?.moreGold ?? 0);
        else if (showData.adType == GAdvertType.MorePower)
            showGain(EnumResId.energy, row.param);
        else
            Ctrl.errorLog("[BoardRewardAdLogic.setInfo] 未处理的广告获取奖励：" + showData.adType);
    }

    private void showGain(int resId, int count)
    {
        model.resLoader.url = GResConfig.getG(resId)?.iconUrl ?? "";
        model.countLb.text = "x" + count;
    }
}
