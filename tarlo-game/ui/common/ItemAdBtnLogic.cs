namespace TarloGame;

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
            TopTextInfoLogic.refuse("界面未配置广告点，请查看广告表");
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
            _playOverFunc?.Invoke(new ResultData(ResultData.OK));
            BIAdFinishData.create(_adType).sendAndDispose();
        }, failure =>
        {
            TopTextInfoLogic.refuse("code:" + failure.code + " info:" + failure.message);
            BIAdFailData.create(_adType, failure.message ?? "").sendAndDispose();
        });
    }
}
