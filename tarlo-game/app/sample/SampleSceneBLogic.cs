namespace TarloGame;

/// <summary>One of the sample scene's two concerns. Both hear of the same event.</summary>
public partial class SampleSceneBLogic : BaseSceneLogic
{
    public override void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) { }

    [BindSysEvent]
    private void onHandleEnterGame(EventEnterGameData evt) => Ctrl.log("[SampleSceneBLogic] onHandleEnterGame 事件调用结束");
}
