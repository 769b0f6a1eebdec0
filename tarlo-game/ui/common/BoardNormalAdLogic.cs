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
        model.adBtn.logic.initAD(showData.adType, showData.playOverFunc);
        setInfo(GAdvertTypeConfig.getG(showData.adType)!);
    }

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => setInfo(GAdvertTypeConfig.getG(showData.adType)!);

    private void setInfo(GAdvertTypeConfig row)
    {
        model.titleLb.text = row.describe;
        AdTexts.show(row, model.adBtn, model.desLb, model.scrollLb, model.countTipLb, model.progressLb);
        model.tipsLb.text = row.tip;
        model.tipsLb.visible = row.tip != "";
    }
}
