/*
 * Looks up the fixed objects of the interface by name in init and hands them out from static
 * fields afterwards. Before init the getters return null, and later they do so for whatever the
 * lookup didn't find, so callers have to be ready for it. The touch switch works on the mask found
 * there and keeps a flag of its own beside it.
 */
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>The roots of the native interface in the scene.</summary>
public static class UIControl
{
    private static SceneObject? _uiContainer, _uiRoot, _uiCamera, _uiSceneEffectLayer, _uiMask, _uiTouchMask;
    private static Camera? _uiCameraCom;
    private static int _uiLayer;
    private static bool _touchEnabled = true;

    public static void init()
    {
        SceneTree scene = Machine.current.scene;
        _uiContainer = scene.find(TarloSetting.uiContainerName);
        _uiRoot = scene.find(TarloSetting.uiRootName);
        _uiCamera = scene.find(TarloSetting.uiCameraName);
        _uiCameraCom = _uiCamera?.get<Camera>();
        _uiSceneEffectLayer = scene.find(TarloSetting.uiSceneEffectLayer);
        _uiLayer = LayerType.getLayerMask(LayerType.UI);
        // Both masks are searched from the root; without one they stay null, and setTouchEnabled
        // changes only its flag.
        _uiMask = _uiRoot?.find(TarloSetting.uiMaskName);
        _uiTouchMask = _uiRoot?.find(TarloSetting.uiTouchMaskName);
        // A missing mask counts as touch enabled, as null != true holds.
        _touchEnabled = _uiTouchMask?.active != true;
    }

    public static SceneObject? getUIContainer() => _uiContainer;
    public static SceneObject? getUIRoot() => _uiRoot;
    public static SceneObject? getUICamera() => _uiCamera;
    public static Camera? getUICameraComponent() => _uiCameraCom;
    public static SceneObject? getUISceneEffectLayer() => _uiSceneEffectLayer;
    public static int getUILayer() => _uiLayer;
    public static SceneObject? getUIMask() => _uiMask;
    public static SceneObject? getUITouchMask() => _uiTouchMask;

    /// <summary>Off, a mask in front of everything takes all touches.</summary>
    public static void setTouchEnabled(bool value)
    {
        if (value == _touchEnabled)
            return;
        _touchEnabled = value;
        if (_uiTouchMask != null)
            _uiTouchMask.active = !value;
    }
}
