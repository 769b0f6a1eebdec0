using Tarlo.Native;

namespace Tarlo.Host;

/// <summary>The scene that the game starts in.</summary>
public static class StartScene
{
    /// <summary>Builds it; answers "Main", which the game lies on.</summary>
    public static SceneObject loadStartScene(this SceneTree scene)
    {
        var main = new SceneObject("Main", scene);
        child(main, "Main Camera").add(new Camera { orthographicSize = CanvasScaler.height / 2 });
        child(main, "Logo");
        buildInterface(new SceneObject("UIContainer", scene));
        return main;
    }

    /// <summary>The native interface, empty but for masks that darken or block what is beneath. Developers' tools lie on it.</summary>
    private static void buildInterface(SceneObject container)
    {
        container.keepAcrossScenes();
        container.add(new CanvasScaler());
        SceneObject root = child(container, "UIRoot");
        mask(root, "UIMask", Color.fromRgba(0x160A38BD));
        mask(root, "UITouchMask", Color.fromRgba(0));
        child(container, "UICamera").add(new Camera { layerMask = 1 << SceneLayers.numberOf("UI") });
        child(container, "SceneEffectLayer");
    }

    private static void mask(SceneObject root, string name, Color color)
    {
        SceneObject mask = child(root, name);
        mask.add(new RectTransform { anchorMin = Vector2.zero, anchorMax = Vector2.one, sizeDelta = Vector2.zero });
        mask.add(new Image { color = color });
        mask.active = false;
    }

    private static SceneObject child(SceneObject parent, string name)
    {
        var child = new SceneObject(name);
        child.setParent(parent);
        return child;
    }
}
