using System.Numerics;

namespace Tarlo.Toolkit;

/// <summary>A scripted finger. It touches the place where an object lies, so whatever covers the object gets the touch.</summary>
public static class Hand
{
    /// <summary>The object at a path of names from the root, as in "UI/BoardMessageBox/confirmBtn"; a step may be left out.</summary>
    public static UIObject find(string path) =>
        Stage.find(path.Split('/')) ?? throw new InvalidOperationException("nothing lies at \"" + path + "\"");

    public static T find<T>(string path) where T : UIObject => (T)find(path);

    /// <summary>Whether there is a shown object at the path.</summary>
    public static bool sees(string path) => Stage.find(path.Split('/')) is { } found && isSeen(found);

    /// <summary>Whether the object at the path is shown, and nothing in front of it takes the touches there.</summary>
    public static bool seesFree(string path)
    {
        if (Stage.find(path.Split('/')) is not { } found || !isSeen(found))
            return false;
        Vector2 middle = middleOf(found);
        return Stage.objectAt(middle.X, middle.Y) is not { } hit || !liesBefore(found, hit);
    }

    /// <summary>Where their ways to the root meet, the later child lies in front; neither does when one holds the other.</summary>
    private static bool liesBefore(UIObject behind, UIObject front)
    {
        for (UIObject child = front; child.parent is { } parent; child = parent)
            for (UIObject other = behind; other.parent != null; other = other.parent)
                if (other.parent == parent)
                    return parent.getChildIndex(other) < parent.getChildIndex(child);
        return false;
    }

    /// <summary>Whether a tap on the object at the path would do something: it is shown, enabled and not covered.</summary>
    public static bool reaches(string path)
    {
        if (Stage.find(path.Split('/')) is not { greyed: false } found || !isSeen(found))
            return false;
        Vector2 middle = middleOf(found);
        UIObject? hit = Stage.objectAt(middle.X, middle.Y);
        while (hit != null && hit != found)
            hit = hit.parent;
        return hit != null;
    }

    /// <summary>A text as it is shown; of an input what was typed.</summary>
    public static string read(string path) => find(path) is TextField field and not TextInput ? field.shownText : find(path).text;

    /// <summary>All texts that are shown, beneath other things too.</summary>
    public static IEnumerable<string> readAll() => readAll(Stage.root);

    private static IEnumerable<string> readAll(Component from) => from.children.Where(child => child.isShown && child.alpha > 0)
        .SelectMany(child => child is TextField field ? [field.shownText] : child is Component inner ? readAll(inner) : []);

    public static void tap(string path) => tap(find(path));

    public static void tap(UIObject target)
    {
        Vector2 middle = middleOf(target);
        Stage.touchBegin(0, middle.X, middle.Y);
        Stage.touchEnd(0, middle.X, middle.Y);
    }

    /// <summary>Presses, moves in steps of a frame, and lets go.</summary>
    public static void drag(UIObject from, float dx, float dy, int frames = 5)
    {
        Vector2 start = middleOf(from);
        Stage.touchBegin(0, start.X, start.Y);
        for (int i = 1; i <= frames; i++)
        {
            Stage.touchMove(0, start.X + dx * i / frames, start.Y + dy * i / frames);
            Stage.step(16);
        }
        Stage.touchEnd(0, start.X + dx, start.Y + dy);
    }

    /// <summary>Writes into a text input as a player would: after a tap on it.</summary>
    public static void type(string path, string text)
    {
        tap(path);
        Stage.focus?.type(text);
    }

    private static Vector2 middleOf(UIObject target) => target.toRoot(new Vector2(target.width / 2, target.height / 2));

    private static bool isSeen(UIObject target)
    {
        for (UIObject? o = target; o != null; o = o.parent)
            if (!o.isShown || o.alpha <= 0)
                return false;
        return true;
    }
}
