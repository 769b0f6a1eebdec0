using Tarlo.Host;

namespace TarloEngine;

/// <summary>Finds the scene's main camera and hands it to the orbit camera.</summary>
public static class CameraControl
{
    public static CameraTool mainCamera { get; private set; } = new();

    public static void init()
    {
        mainCamera = new CameraTool();
        if (TarloSetup.getRoot().find(TarloSetting.mainCameraName)?.get<Camera>() is { } camera)
            mainCamera.init(camera);
        else
            Ctrl.print("找不到主摄像机");
    }

    public static void dispose() => mainCamera.dispose();
}
