namespace TarloGame;

/// <summary>One of the sample scene's two concerns. Both hear of the same event.</summary>
public partial class SampleSceneALogic : BaseSceneLogic
{
    public override void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) { }

    [BindSysEvent]
    private void onHandleEnterGame(EventEnterGameData evt) => Ctrl.log("[SampleSceneALogic] onHandleEnterGame 事件调用结束");
}
