namespace TarloSystem;

/// <summary>Shows how a system holds an event open and finishes it later.</summary>
public partial class LoginSystem : BaseSystem<SDLoginData>
{
    private const int _delay = 1000;

    [BindSysEvent]
    private void handleLogin(EventEnterGameData evt)
    {
        evt.asyncFinishCall += () =>
        {
            evt.info += "LoginSystem finish!\n";
            Ctrl.log("[LoginSystem] 1秒时间到，完成事件！");
        };
        TimeDriver.instance.setTimeOut(evt.finish, _delay);
        Ctrl.log("[LoginSystem] onHandleEnterGame 开始处理事件... 1秒后完成");
    }
}
