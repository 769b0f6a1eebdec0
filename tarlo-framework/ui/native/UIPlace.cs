using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>Lays out native interfaces in code.</summary>
public static class UIPlace
{
    /// <summary>A new child at a distance from its parent's left upper corner.</summary>
    public static SceneObject add(SceneObject parent, string name, float x, float y, float width, float height)
    {
        SceneObject child = empty(parent, name);
        child.add(new RectTransform { pivot = new Vector2(0, 1), anchorMin = new Vector2(0, 1), anchorMax = new Vector2(0, 1), anchoredPosition = new Vector2(x, -y), sizeDelta = new Vector2(width, height) });
        return child;
    }

    /// <summary>A new child that keeps a distance from all sides of its parent.</summary>
    public static SceneObject fill(SceneObject parent, string name, float margin = 0)
    {
        SceneObject child = empty(parent, name);
        child.add(new RectTransform { anchorMin = Vector2.zero, anchorMax = Vector2.one, sizeDelta = new Vector2(-2 * margin, -2 * margin) });
        return child;
    }

    /// <summary>The same around its middle, which it shrinks and turns about.</summary>
    public static SceneObject centred(SceneObject parent, string name, float x, float y, float width, float height)
    {
        SceneObject child = add(parent, name, x + width / 2, y + height / 2, width, height);
        child.get<RectTransform>()!.pivot = new Vector2(0.5f, 0.5f);
        return child;
    }

    private static SceneObject empty(SceneObject parent, string name)
    {
        var child = new SceneObject(name) { layer = LayerType.UI };
        child.setParent(parent);
        return child;
    }
}
