using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A component's switch between named pages.</summary>
public sealed class Controller
{
    private readonly List<string> _pages;
    private readonly List<PageValues> _values = [];
    private int _selectedIndex;

    public readonly string name;

    public Controller(string name, IEnumerable<string> pages, int start = 0)
    {
        this.name = name;
        _pages = [.. pages];
        _selectedIndex = start;
    }

    /// <summary>After every change of the page, by a tap or by code.</summary>
    public readonly EventSlot onChanged = new();

    public int pageCount => _pages.Count;

    public IReadOnlyList<string> pages => _pages;

    /// <summary>The page shown before the last change; -1 before the first.</summary>
    public int previousIndex { get; private set; } = -1;

    /// <summary>The number of the shown page. Setting it to the same page is no change, to one that doesn't exist neither.</summary>
    public int selectedIndex
    {
        get => _selectedIndex;
        set
        {
            if (value == _selectedIndex || value < 0 || value >= _pages.Count || owner is { isDisposed: true })
                return;
            previousIndex = _selectedIndex;
            _selectedIndex = value;
            foreach (PageValues values in _values)
            {
                values.show(value);
                // A notice of the child has turned the page again, and told everybody.
                if (_selectedIndex != value)
                    return;
            }
            foreach (Button button in tied.ToArray())
                button.follow(this);
            onChanged.run(owner!, new EventContext { initiator = owner });
        }
    }

    public string selectedPage
    {
        get => _pages.ElementAtOrDefault(_selectedIndex) ?? "";
        set => selectedIndex = _pages.IndexOf(value);
    }

    internal UIObject? owner { get; set; }

    /// <summary>The buttons that are selected on one of its pages.</summary>
    internal List<Button> tied { get; } = [];

    internal void add(PageValues values)
    {
        _values.Add(values);
        values.show(_selectedIndex);
    }
}

/// <summary>The values that one property of one child has on the pages of a controller.</summary>
internal sealed class PageValues
{
    private readonly UIObject _target;
    private readonly Dictionary<int, PropertyValue> _values = [];
    private PropertyValue _otherwise;
    private int _page;
    private bool _isShowing, _isHiding;

    public readonly Property property;

    public PageValues(UIObject target, Property property)
    {
        _target = target;
        this.property = property;
        _otherwise = target.getValue(property);
        // From now on the pages decide; "visible" stays for the code.
        if (property == Property.Visible)
            target.visible = true;
    }

    public void set(int page, PropertyValue value) => _values[page] = value;

    public void show(int page)
    {
        _page = page;
        PropertyValue value = _values.GetValueOrDefault(page, _otherwise);
        if (property == Property.Visible)
        {
            if (_isHiding != (value.x == 0))
                _target.hiddenBy += _isHiding ? -1 : 1;
            _isHiding = value.x == 0;
            return;
        }
        _isShowing = true;
        _target.setValue(property, value);
        _isShowing = false;
    }

    /// <summary>The target got a new value from the code: it holds wherever the old one did.</summary>
    public void keep()
    {
        if (_isShowing || property == Property.Visible)
            return;
        if (_values.ContainsKey(_page))
            _values[_page] = _target.getValue(property);
        else
            _otherwise = _target.getValue(property);
    }
}
