/*
 * Builds one sample of each simple native control, by hand and in code, under a parent it is
 * given. The methods follow one pattern: place the objects and their pictures, add the engine's
 * component with its starting values, then create the wrapper and call init with the object that
 * carries the component. The wrapper is returned, so that the caller can go on using the control.
 * Values that are set through the wrapper, such as a bar's progress or an image's sprite, come
 * after init.
 */
using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Native;
using TarloEngine.Native;

namespace Tarlo.Desktop;

/// <summary>Buttons, bars, pictures and the like.</summary>
internal static partial class NativeSamples
{
    /// <summary>
    /// Two buttons under each other, the second starting at 104 and so 12 below the first, which is
    /// 92 high. Only the working one is returned; the other just shows the look of a button that
    /// can't be pressed.
    /// </summary>
    public static UIButton button(SceneObject parent)
    {
        UIButton main = button(parent, "main", "button-main", "确定", 0x7A2F08FF, 0);
        // Captured by the click action, so the count lives as long as the button does: the first
        // click writes 点了1, the second 点了2.
        int clicks = 0;
        main.click = () => main.setTextString("点了" + ++clicks);
        button(parent, "off", "button-main", "未解锁", 0x6B6182FF, 104).button!.interactable = false;
        return main;
    }

    /// <summary>
    /// Makes the object with ground, Button and text before init, so that the wrapper finds a
    /// finished button. The text keeps 8 free on each side.
    /// </summary>
    private static UIButton button(SceneObject parent, string name, string ground, string text, uint outline, float y)
    {
        SceneObject obj = UIPlace.centred(parent, name, 0, y, 250, 92);
        picture(obj, ground);
        obj.add(new Button());
        label(UIPlace.fill(obj, "Text", 8), text, 38, Color.white, Color.fromRgba(outline));
        var button = new UIButton();
        button.init(obj);
        return button;
    }

    public static UIToggle toggle(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "toggle", 0, 4, 250, 48);
        // With an alpha of 0 this draws nothing, but it gives the toggle an image across its whole
        // 250 by 48, label included, where the two pictures cover only the left 92.
        obj.add(new Image { color = Color.white with { a = 0 } });
        picture(UIPlace.add(obj, "off", 0, 0, 92, 48), "toggle-off");
        // Has the same place and size as "off", so that the tick picture covers the other one when
        // it is shown.
        picture(UIPlace.add(obj, "Checkmark", 0, 0, 92, 48), "toggle-on");
        label(UIPlace.add(obj, "Label", 106, 0, 144, 48), "战斗加速", 28, Color.white, _ink, AlignX.Left);
        obj.add(new Toggle { isOn = true });
        var toggle = new UIToggle();
        toggle.init(obj);
        return toggle;
    }

    public static UISlider slider(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "slider", 24, 14, 202, 28);
        picture(obj, "bar-back");
        picture(UIPlace.fill(obj, "Fill", 3), "bar-fill-exp");
        SceneObject handle = UIPlace.centred(obj, "Handle", 0, 0, 48, 52);
        // Clears the offset that centred has just given the handle, before the Slider is added and
        // takes over with its value of 0.7.
        handle.get<RectTransform>()!.anchoredPosition = Vector2.zero;
        picture(handle, "slider-knob");
        obj.add(new Slider { value = 0.7f });
        var slider = new UISlider();
        slider.init(obj);
        return slider;
    }

    public static UIScrollBar scrollBar(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "scrollBar", 0, 8, 250, 28);
        picture(obj, "bar-back");
        picture(UIPlace.fill(obj, "Handle", 3), "bar-fill-energy");
        // The handle is to take 0.3 of the bar's length and stand in the middle of its way.
        obj.add(new ScrollBar { isVertical = false, size = 0.3f, value = 0.5f });
        var bar = new UIScrollBar();
        bar.init(obj);
        return bar;
    }

    public static UIDropdown dropdown(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "dropdown", 0, 0, 250, 64);
        picture(obj, "panel-dark");
        // Both labels start empty, as the texts come from the options of the Dropdown.
        label(UIPlace.fill(obj, "Label", 12), "", 28, Color.white, _ink);
        SceneObject list = UIPlace.add(obj, "List", 0, 68, 250, 60);
        picture(list, "panel-sheet");
        SceneObject item = UIPlace.add(list, "Item", 8, 10, 234, 56);
        item.add(new Image { color = Color.white with { a = 0 } });
        label(UIPlace.fill(item, "Label"), "", 26, _reading);
        // The list starts closed. Its single item is switched off in its own right too, so that it
        // doesn't appear by itself when only the list is made active.
        item.active = list.active = false;
        obj.add(new Dropdown { options = ["按等级", "按品质", "按元素"] });
        var dropdown = new UIDropdown();
        dropdown.init(obj);
        return dropdown;
    }

    public static UIInputField inputField(SceneObject parent)
    {
        SceneObject obj = UIPlace.add(parent, "input", 0, 0, 330, 72);
        picture(obj, "panel-well");
        // add returns the new component, which is why the font size of its look can be set in the
        // same statement.
        obj.add(new InputField { prompt = "输入兑换码", color = _reading, margin = 20 }).look.fontSize = 28;
        var field = new UIInputField();
        field.init(obj);
        return field;
    }

    /// <summary>
    /// Three bars at different levels, 42 apart and 28 high, which leaves 14 between them. All get
    /// the same three pictures and differ only in their progress: full, just under half, and low.
    /// </summary>
    public static UIBloodBar[] bloodBars(SceneObject parent)
    {
        float[] values = [1, 0.45f, 0.15f];
        return [.. values.Select((value, i) =>
        {
            SceneObject obj = UIPlace.add(parent, "blood" + i, 0, i * 42, 330, 28);
            picture(obj, "bar-back");
            SceneObject fill = UIPlace.fill(obj, "fill", 3);
            fill.add(new Image { fillMethod = FillMethod.Left });
            fill.add(new BloodBar { green = SamplePictures.get("bar-fill-vitality"), yellow = SamplePictures.get("bar-fill-exp"), red = SamplePictures.get("bar-fill-life") });
            var bar = new UIBloodBar();
            // The wrapper belongs to the fill, not to the bar's ground, because the fill carries
            // the Image and the BloodBar.
            bar.init(fill);
            bar.progress = value;
            return bar;
        })];
    }

    /// <summary>Whole, filled in part, and half transparent.</summary>
    public static UIImage[] images(SceneObject parent) =>
        [.. Enumerable.Range(0, 3).Select(i =>
        {
            // The pictures stand edge to edge, at 0, 110 and 220. The Image is added before init,
            // and the wrapper's image is used only after it.
            SceneObject obj = UIPlace.add(parent, "image" + i, i * 110, 4, 110, 135);
            var image = new UIImage();
            obj.add(new Image());
            image.init(obj);
            image.setSprite(SamplePictures.creature(i));
            if (i == 1)
                (image.image.fillMethod, image.image.fillAmount) = (FillMethod.Clockwise, 0.7f);
            if (i == 2)
                image.setAlpha(0.5f);
            return image;
        })];

    /// <summary>
    /// Shows a mask with one creature in its opening and one beneath it. The opening reaches from
    /// 30 to 170 across and from 14 to 174 down, around the first creature at 40 to 160 and 20 to
    /// 167; the second starts at 190 and so lies wholly outside.
    /// </summary>
    public static UIGuideMask guideMask(SceneObject parent)
    {
        UIPlace.add(parent, "ground", 0, 0, 330, 200).add(new Image { color = Color.fromRgba(0xFBE7C6FF) });
        SceneObject creature = UIPlace.add(parent, "creature", 40, 20, 120, 147);
        creature.add(new Image { sprite = SamplePictures.creature(4) });
        UIPlace.add(parent, "covered", 190, 20, 120, 147).add(new Image { sprite = SamplePictures.creature(5) });
        SceneObject obj = UIPlace.add(parent, "mask", 0, 0, 330, 200);
        // Has no picture of its own: only its rectangle is used, as the hollow of the mask.
        SceneObject hole = UIPlace.add(parent, "hole", 30, 14, 140, 160);
        obj.add(new GuideMask { color = Color.fromRgba(0x160A38BD), hollow = hole.get<RectTransform>() });
        var mask = new UIGuideMask();
        mask.init(obj);
        return mask;
    }

    public static JoystickLogic joystick(SceneObject parent)
    {
        SceneObject root = UIPlace.add(parent, "joystick", 0, 0, 330, 250);
        root.add(new Box { color = Color.fromRgba(0x35257F60), corner = 44 });
        // Both round pieces are centred by their numbers: 75 + 180 / 2 is 165, half of 330, and 35
        // + 180 / 2 is 125, half of 250. The thumb's 50 + 80 / 2 gives 90, the middle of the
        // chassis.
        SceneObject rect = UIPlace.fill(root, "rect"), chassis = UIPlace.centred(root, "chassis", 75, 35, 180, 180);
        picture(chassis, "round-plain");
        SceneObject thumb = UIPlace.centred(chassis, "thumb", 50, 50, 80, 80);
        picture(thumb, "round-main");
        // Pairs the names with their objects. This has to be in place before the element's init,
        // and the element must be ready before the logic gets it as its node.
        root.add(new UIElementComponent { exports = [new ElementInfo("rect", rect), new ElementInfo("chassis", chassis), new ElementInfo("thumb", thumb)] });
        var element = new UIElement_joystick();
        element.init(root);
        var joystick = new JoystickLogic();
        joystick.setNode(element);
        return joystick;
    }
}
