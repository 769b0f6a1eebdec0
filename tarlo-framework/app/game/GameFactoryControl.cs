/*
 * Each method makes a new object at every call and keeps nothing; whoever calls it holds the
 * result, as GameApp.makeControls does by storing services in GameC. To replace a class, override
 * its method and return a subclass, and callers stay as they are. GameApp.makeControls uses only
 * some of these methods, so check which one a caller really uses before overriding.
 */
namespace TarloEngine;

/// <summary>Creates the game's services. The game overrides what it customises.</summary>
public class GameFactoryControl
{
    /// <summary>
    /// The one that makeControls calls to register the records; createGameDataRegister returns the
    /// same type but isn't asked there.
    /// </summary>
    public virtual GameDataRegister createDataRegister() => new();
    public virtual ConfigControl createConfigControl() => new();
    public virtual SceneControl createSceneControl() => new();
    public virtual NativeSDKControl createNativeSDKControl() => new();
    public virtual BaseScene createScene() => new();
    public virtual GameMainControl createGameMainControl() => new();
    /// <summary>
    /// GameC.server comes from here, not from createBaseServer.
    /// </summary>
    public virtual GameServer createGameServer() => new();
    public virtual LogicSystemControl createLogicSystemControl() => new();
    public virtual Player createPlayer() => new();
    public virtual KeyboardControl createKeyboardControl() => new();
    public virtual TouchControl createTouchControl() => new();
    public virtual GameOfflineControl createGameOfflineControl() => new();
    public virtual ClientGMControl createClientGMControl() => new();
    public virtual TriggerControl createTriggerControl() => new();
    public virtual GuideControl createGuideControl() => new();
    public virtual GuideTriggerExecutor createGuideTriggerExecutor() => new();
    public virtual ConfigReadData createConfigReadData() => new();
    public virtual BaseServer createBaseServer() => new();
    public virtual GameApp createGameApp() => new();
    public virtual GameDataRegister createGameDataRegister() => new();
    /// <summary>
    /// GameApp gets its factory from its own method of this name, so overriding this one doesn't
    /// change which factory the app uses.
    /// </summary>
    public virtual GameFactoryControl createGameFactoryControl() => new();
    public virtual ClientVersionData createClientVersionData() => new();
    public virtual GMCommandUI createGMCommandUI() => new();
    public virtual NatureUIBase createNatureUIBase() => new();
    public virtual KeepSaveData createKeepSaveData() => new();
    public virtual SaveVersionData createSaveVersionData() => new();
    public virtual SEventRegister createSEventRegister() => new();
    public virtual ViewControl createViewControl() => new();
    public virtual Native.UIElement_joystick createUIElement_joystick() => new();
    public virtual BaseLogic createBaseLogic() => new("", "none");
    public virtual FGUIControl createFGUIControl() => new();
    public virtual DataControl createDataControl() => new();
    public virtual IShowData createIShowData() => new();
    public virtual BaseScene createBaseScene() => new();
    public virtual SceneDefine createSceneDefine() => new();
    public virtual ContainerLogic createContainerLogic() => new();
    public virtual AdControl createAdControl() => new();
    public virtual CloudSaveControl createCloudSaveControl() => new();
    public virtual RealNameControl createRealNameControl() => new();
    public virtual RemoteConfigControl createRemoteConfigControl() => new();
}
