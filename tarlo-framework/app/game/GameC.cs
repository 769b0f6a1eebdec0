/*
 * Gives the rest of the code one static place to reach each service. GameApp's constructor sets
 * app, and its makeControls fills the other fields from the factory, one after another.
 */
namespace TarloEngine;

/// <summary>The game's services, set once at the start.</summary>
public static class GameC
{
    /// <summary>
    /// The null! only quiets the compiler: a field read before its assignment is null, and using it
    /// throws.
    /// </summary>
    public static GameApp app = null!;
    /// <summary>
    /// Set before the other services, which are created from it.
    /// </summary>
    public static GameFactoryControl factory = null!;
    public static ConfigControl config = null!;
    public static GameMainControl main = null!;
    public static TouchControl touch = null!;
    public static GameServer server = null!;
    public static Player player = null!;
    public static KeyboardControl keyboard = null!;
    public static GameOfflineControl offline = null!;
    public static ClientGMControl clientGm = null!;
    public static TriggerControl trigger = null!;
    public static GuideControl guide = null!;
    public static SceneControl scene = null!;
    public static NativeSDKControl nativeSdk = null!;
    public static FGUIControl fgui = null!;
    public static DataControl data = null!;
    public static LogicSystemControl sys = null!;
    public static AdControl ad = null!;
    public static CloudSaveControl cloudSave = null!;
    public static RealNameControl realName = null!;
    public static RemoteConfigControl remoteConfig = null!;
}
