namespace TarloGame;

public partial class BoardNormalAdData
{
    /// <summary>One of <see cref="GAdvertType"/>.</summary>
    public int adType;
    public Action<ResultData> playOverFunc = static _ => { };
}

/// <summary>Offers a video that buys an action.</summary>
public partial class BoardNormalAdLogic
{
    /// <summary>Opens the offer; once the video was seen to its end, the action runs and the offer closes.</summary>
    public static void offer(int adType, Action onSuccess) => show(new BoardNormalAdData
    {
        adType = adType,
        playOverFunc = result =>
        {
            if (!result.isOk)
                return;
            onSuccess();
            dispose(-1);
        },
    }, null);

    public override void onShow()
    {
        base.onShow();
        GAdvertTypeConfig row = GAdvertTypeConfig.getG(showData.adType)!;
        model.adBtn.logic.initAD(showData.adType, showData.playOverFunc);
        model.titleLb.text = row.describe;
        AdTexts.show(row, model.adBtn, model.desLb, model.countTipLb, model.progressLb);
        if (row.tip == "")
            return;
        model.tipsLb.visible = true;
        model.tipsLb.text = row.tip;
    }
}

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
        GAdvertTypeConfig row = GAdvertTypeConfig.getG(showData.adType)!;
        model.adBtn.logic.initAD(showData.adType, showData.playOverFunc);
        model.titleLb.text = showData.title != "" ? showData.title : row.describe;
        AdTexts.show(row, model.adBtn, model.desLb, model.countTipLb, model.progressLb);
        if (showData.adType == GAdvertType.MoreGold)
            showGain(EnumResId.gold, GAdventureLevelConfig.getG(UserSystemUtils.getAdventureLevelData().level)?.moreGold ?? 0);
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

/// <summary>What both offers say: other words for players who hold a scroll that replaces the video.</summary>
internal static class AdTexts
{
    public static void show(GAdvertTypeConfig row, ItemAdBtn button, FGUITextField description, FGUITextField countTip, FGUITextField progress)
    {
        bool isFree = ResUtils.isFreeAdScroolEnough();
        button.titleLb.text = isFree ? row.noAdWord : row.word;
        button.typeController.selectedIndex = isFree ? EnumAdBtnType.free : EnumAdBtnType.normal;
        description.text = isFree ? row.noAdContent : row.content;
        if (row.dayCount < 1)
            countTip.alpha = progress.alpha = 0;
        else
            progress.text = GameC.ad.haveTimes(row.id) + "/" + row.dayCount;
    }
}

/// <summary>Plays the video. The offer closes only when its caller says so: after a failure it can be tried again.</summary>
public partial class ItemAdBtnLogic
{
    private int _adType;
    private Action<ResultData>? _playOverFunc;

    public void initAD(int adType, Action<ResultData> func) => (_adType, _playOverFunc) = (adType, func);

    public override void onShow()
    {
        base.onShow();
        model.setClick(_ => showAd());
    }

    public void showAd()
    {
        if (_adType == 0)
        {
            TopTextInfoLogic.show("界面未配置广告点，请查看广告表");
            return;
        }
        if (GAdvertTypeConfig.getG(_adType) == null)
        {
            Ctrl.errorLog("广告点配置错误 gAd.xlsx 不存在 id:" + _adType);
            return;
        }
        BIAdStartData.create(_adType).sendAndDispose();
        GameC.ad.showAd(_adType, () =>
        {
            _playOverFunc?.Invoke(new ResultData(ResultData.OK, null!));
            BIAdFinishData.create(_adType).sendAndDispose();
        }, failure =>
        {
            TopTextInfoLogic.show("code:" + failure.code + " info:" + failure.message);
            BIAdFailData.create(_adType, failure.message).sendAndDispose();
        });
    }
}

/// <summary>Offers a video where something is short.</summary>
public static class UIAdUtils
{
    /// <summary>True when gold was short and the offer is open now.</summary>
    public static bool getMoreGoldTip(SList<ResData> costs)
    {
        foreach (ResData cost in costs)
            if (cost.resID == EnumResId.gold && !ResUtils.isResDataEnough(cost))
            {
                if (GameC.ad.haveTimes(GAdvertType.MoreGold) < 1)
                    return false;
                offer(GAdvertType.MoreGold, "金币不足");
                return true;
            }
        return false;
    }

    /// <summary>Offers a video for energy, or says that it is short.</summary>
    public static void askForEnergy()
    {
        if (GameC.ad.haveTimes(GAdvertType.MorePower) > 0)
            getMoreEnergyTip();
        else
            TopTextInfoLogic.show("体力不足");
    }

    public static void getMoreEnergyTip() => offer(GAdvertType.MorePower, "体力不足");

    /// <summary>The offers of gold and energy grant them themselves.</summary>
    public static void offer(int adType, string title = "") => BoardRewardAdLogic.show(new BoardRewardAdData
    {
        adType = adType, title = title, playOverFunc = result =>
    {
        if (!result.isOk)
            return;
        if (adType == GAdvertType.MoreGold)
            EventGetMoreGoldByAdData.create().dispatch();
        else
            EventGetMoreEnergyByAdData.create().dispatch();
        BoardRewardAdLogic.dispose(-1);
    }
    }, null);
}
