/*
 * Keeps an index into a list of texts and lets a click choose another. Opening copies the template
 * once for each option and gives each copy a Choice, which on a click sets value and then closes
 * the list. Closing destroys the copies and leaves the template for the next time. A change of
 * value or options reaches the label through show.
 */
using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>
/// One of several texts. A click opens its child "List", with a copy of the list's child "Item" for each of them; the
/// child "Label" shows the chosen one.
/// </summary>
public sealed class Dropdown : SceneComponent, IPointerTarget
{
    private List<string> _options = [];
    private int _value;

    public Action<int>? onValueChanged;

    public bool isOpen { get; private set; }

    public List<string> options
    {
        get => _options;
        set
        {
            // Closed first, since open items still carry indexes into the old list. The kept index
            // is then clamped without calling onValueChanged: 4 becomes 2 with three options, 0
            // with none.
            close();
            _options = value;
            _value = Math.Clamp(_value, 0, Math.Max(0, value.Count - 1));
            show();
        }
    }

    /// <summary>The index of the chosen one.</summary>
    public int value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
            if (value == _value)
                return;
            _value = value;
            show();
            onValueChanged?.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent evt)
    {
        if (isOpen)
            close();
        else
            open();
    }

    /// <summary>
    /// Climbs from the selected object through its parents; if the owner is among them, the list
    /// stays open so that the click can still reach an item.
    /// </summary>
    public void OnDeselect()
    {
        // A press on an item chooses it first.
        for (SceneObject? pressed = Machine.current.pointer.selected; pressed != null; pressed = pressed.parent)
            if (pressed == owner)
                return;
        close();
    }

    public void open()
    {
        if (isOpen || owner.find("List") is not { } list || list.find("Item") is not { } model)
            return;
        isOpen = true;
        // In front of what lies below it.
        owner.setSiblingIndex(int.MaxValue);
        float height = model.get<RectTransform>()!.size.y;
        for (int i = 0; i < _options.Count; i++)
        {
            SceneObject item = model.copy();
            item.name = "Item" + i;
            item.setParent(list);
            item.active = true;
            item.get<RectTransform>()!.anchoredPosition -= new Vector2(0, height * i);
            if (item.find("Label")?.get<Text>() is { } label)
                label.text = _options[i];
            item.add(new Choice { dropdown = this, index = i });
        }
        RectTransform place = list.get<RectTransform>()!;
        // The template's y offset counts twice, for room at both ends: four items of 30 with the
        // template at -5 give 120 + 10 = 130.
        place.setSize(place.size.x, height * _options.Count - 2 * model.get<RectTransform>()!.anchoredPosition.y);
        list.active = true;
    }

    public void close()
    {
        if (!isOpen)
            return;
        isOpen = false;
        SceneObject list = owner.find("List")!;
        list.active = false;
        // A snapshot, because destroying children can change the list being walked. The copies
        // have a number in their name, which spares the template.
        foreach (SceneObject item in list.children.ToArray())
            if (item.name != "Item")
                item.destroy();
    }

    protected internal override void start() => show();

    private void show()
    {
        if (owner?.find("Label")?.get<Text>() is { } label)
            label.text = _value < _options.Count ? _options[_value] : "";
    }

    /// <summary>
    /// The copy gets a list of its own, starts closed and has no listener.
    /// </summary>
    protected internal override SceneComponent copy() => new Dropdown { enabled = enabled, _options = [.. _options], _value = _value };

    private sealed class Choice : SceneComponent, IPointerTarget
    {
        public required Dropdown dropdown;
        public int index;

        public void OnPointerClick(PointerEvent evt)
        {
            dropdown.value = index;
            dropdown.close();
        }

        public void OnDeselect() => dropdown.OnDeselect();
    }
}
