using System.Text;

namespace TarloGame;

/// <summary>Shows how a scene is written: its logics, its handlers, and an event that it holds for a while. Open it with <see cref="open"/>.</summary>
public partial class SampleScene : BaseScene
{
    private const int _delay = 1000;

    private int _logicASerialID;

    /// <summary>Every text of the game in the player's language, a line each.</summary>
    public string texts { get; private set; } = "";

    public SampleScene() => initDefine(new SceneDefine { sceneName = TarloSetting.rootSceneName });

    public static void open() => GameC.scene.openScene(new SampleScene());

    public override void registLogics()
    {
        _logicASerialID = addLogic<SampleSceneALogic>();
        addLogic<SampleSceneBLogic>();
    }

    /// <summary>A logic that isn't needed any longer can go before its scene does.</summary>
    public void removeLogicA() => removeLogic(_logicASerialID);

    public override void onSceneLoad()
    {
        base.onSceneLoad();
        MainC.audio.playMusic(GConstant.mainMusic, true);
    }

    public override void init()
    {
        base.init();
        var builder = new StringBuilder();
        foreach (GLanguageConfig row in GLanguageConfig.getGDic())
            builder.Append(row.key).Append('=').Append(GLanguageConfig.getText(row.key)).Append('\n');
        texts = builder.ToString();
    }

    public override void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) { }

    [BindSysEvent]
    private void onHandleEnterGame(EventEnterGameData evt)
    {
        evt.asyncFinishCall += () =>
        {
            evt.info += "SampleScene finish!\n";
            Ctrl.log("[SampleScene] 1秒时间到，完成事件！");
        };
        TimeDriver.instance.setTimeOut(evt.finish, _delay);
        Ctrl.log("[SampleScene] onHandleEnterGame 开始处理事件... 1秒后完成");
    }
}
