namespace TarloGame;

public partial class BoardNormalAdData
{
    /// <summary>One of <see cref="GAdvertType"/>.</summary>
    public int adType;
    /// <summary>Gets the result of the video.</summary>
    public Action<ResultData>? playOverFunc;
}

/// <summary>Offers something for a video.</summary>
public partial class BoardNormalAdLogic
{
    /// <summary>Opens the offer; the action runs once the video was seen to its end.</summary>
    public static void offer(int adType, Action onSuccess) => show(new BoardNormalAdData
    {
        adType = adType,
        playOverFunc = result =>
        {
            if (result.code == ResultData.OK)
                onSuccess();
        },
    }, null);

    public override void onShow()
    {
        base.onShow();
        if (GAdvertTypeConfig.getG(showData.adType) is not { } config)
            return;
        int left = GameC.ad.haveTimes(config.id);
        (model.titleLb.text, model.desLb.text, model.adBtn.titleLb.text, model.tipsLb.text) = (config.name, config.content, config.word, config.tip);
        model.progressLb.text = left + "/" + config.dayCount;
        model.adBtn.setClick(_ => GameC.ad.showAd(config.id, () => finish(new ResultData(ResultData.OK, "")), finish));
    }

    private void finish(ResultData result)
    {
        if (result.code == ResultData.OK)
            dispose(-1);
        else
            TopTextInfoLogic.show(result.message);
        showData.playOverFunc?.Invoke(result);
    }
}
