using Tarlo.Host;

namespace Battle;

/// <summary>Which side of the screen a scene is fitted to.</summary>
public enum AdapterScreenType
{
    fixWidth,
    fixHeight,
    fullScreen,
    fixScreen,
}

/// <summary>Lets the camera beside it show the whole width of the battle on every screen.</summary>
public sealed class BattleCamera : SceneComponent
{
    /// <summary>Half of it is the camera's size, and a hundred pixels are one unit.</summary>
    private const float _pixels = 200;

    public float designResolutionWidth = Tarlo.Toolkit.Stage.width, designResolutionHeight = Tarlo.Toolkit.Stage.height;

    /// <summary>The battle is always fitted to the width.</summary>
    public AdapterScreenType showType = AdapterScreenType.fixWidth;

    protected override void start()
    {
        Vector2 screen = Machine.current.window.size;
        if (owner.get<Camera>() is { } camera)
            camera.orthographicSize = designResolutionWidth / screen.x * screen.y / _pixels;
    }
}
