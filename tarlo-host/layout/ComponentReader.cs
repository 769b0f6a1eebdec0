using System.Xml.Linq;

namespace Tarlo.Layout;

/// <summary>Reads the elements of one component file. Names come first, since the elements refer to each other in any order.</summary>
internal sealed class ComponentReader
{
    private readonly ComponentLayout _layout;
    private readonly XmlFields _fields;
    private readonly Dictionary<string, int> _children = new();
    private readonly HashSet<string> _binds = new();

    public ComponentReader(ComponentFile file, List<LayoutError> errors)
    {
        _layout = file.layout;
        _fields = new XmlFields(file, _children, errors);
    }

    public void read(XElement root)
    {
        var childElements = new List<XElement>();
        foreach (XElement element in root.Elements())
        {
            if (EnumNames<ChildKind>.find(element.Name.LocalName, out ChildKind kind))
            {
                string name = element.Attribute("name")?.Value ?? "";
                if (name != "" && !_children.ContainsKey(name))
                    _children.Add(name, childElements.Count);
                childElements.Add(element);
                _layout.children.Add(ChildLayout.create(kind));
            }
            else if (element.Name.LocalName == "controller")
                readController(element);
            else if (element.Name.LocalName is not ("page" or "transition"))
                _fields.error(element, "a component can't hold <" + element.Name.LocalName + ">");
        }

        _fields.read(root, _layout.describe);
        if (_layout.id == "")
            _fields.error(root, "the component needs an id");
        if (_layout.like != "" && (root.HasElements || root.Attributes().Count() > 2))
            _fields.error(root, "a component that is like another has only its id");

        for (int i = 0; i < childElements.Count; i++)
            readChild(childElements[i], _layout.children[i]);
        foreach (XElement element in root.Elements("page"))
            readPage(element);
        foreach (XElement element in root.Elements("transition"))
            readTransition(element);
    }

    private void readController(XElement element)
    {
        _fields.on(element);
        var controller = new ControllerLayout { name = _fields.text("name"), bind = _fields.text("bind") };
        controller.pages.AddRange(_fields.text("pages").Split(new[] { ',' }, StringSplitOptions.RemoveEmptyEntries));
        if (controller.name == "button" && controller.pages.Count == 0)
            controller.pages.AddRange(new[] { "up", "down", "over", "selected-down" });
        if (_fields.take("start") is { } start)
        {
            controller.start = controller.pages.IndexOf(start.Value);
            if (controller.start < 0)
                _fields.error(start, "the controller has no page \"" + start.Value + "\"");
        }
        if (_layout.controllers.Any(c => c.name == controller.name))
            _fields.error(element, "a second controller \"" + controller.name + "\"");
        _fields.finish(element);
        checkBind(element, controller.bind);
        _layout.controllers.Add(controller);
    }

    private void readChild(XElement element, ChildLayout child)
    {
        _fields.read(element, child.describe);
        checkBind(element, child.bind);
        if (child.group >= 0 && _layout.children[child.group].kind != ChildKind.Group)
            _fields.error(element, "\"" + element.Attribute("group")!.Value + "\" is no group");
        if (child is ViewLayout view)
        {
            if (view.of == "")
                _fields.error(element, "<view> needs the component that it shows: of=\"Package/Component\"");
            else if (view.pages != "")
                _fields.use(element, view.of).pages = view.pages;
        }
        if (child is ListLayout list)
        {
            foreach (XElement row in element.Elements())
            {
                if (row.Name.LocalName != "view")
                {
                    _fields.error(row, "a list can only hold <view>");
                    continue;
                }
                var layout = new ViewLayout { of = list.item };
                readChild(row, layout);
                list.rows.Add(layout);
            }
        }
        else if (element.HasElements)
            _fields.error(element.Elements().First(), "<" + element.Name.LocalName + "> can't hold other elements");
    }

    private void checkBind(XElement element, string bind)
    {
        if (bind != "" && (char.IsDigit(bind[0]) || !bind.All(letter => char.IsLetterOrDigit(letter) || letter == '_')))
            _fields.error(element, "\"" + bind + "\" can't be a field's name: only letters, digits and \"_\"");
        else if (bind != "" && !_binds.Add(bind))
            _fields.error(element, "a second field \"" + bind + "\"");
        else if (bind != "" && element.Attribute("name") is not { Value.Length: > 0 })
            _fields.error(element, "the field \"" + bind + "\" needs a name too: games with an update find it by that");
    }

    private void readPage(XElement element)
    {
        _fields.on(element);
        int controller = -1;
        List<int> pages = new();
        if (_fields.take("of") is { } of)
            pages = _fields.pages(of, out controller);
        else
            _fields.error(element, "<page> needs of=\"controller:page\"");
        _fields.finish(element);

        var sets = new List<SetLayout>();
        foreach (XElement set in element.Elements())
        {
            if (set.Name.LocalName == "set")
                readSet(set, sets);
            else
                _fields.error(set, "a page can only hold <set>");
        }
        foreach (int page in pages)
        {
            var layout = new PageLayout { controller = controller, page = page };
            layout.sets.AddRange(sets);
            _layout.pages.Add(layout);
        }
    }

    private static readonly (string attribute, Property property)[] settable =
    {
        ("size", Property.Size), ("scale", Property.Scale), ("rotation", Property.Rotation), ("alpha", Property.Alpha),
        ("color", Property.Color), ("visible", Property.Visible), ("greyed", Property.Greyed),
        ("touchable", Property.Touchable), ("text", Property.Text), ("icon", Property.Icon),
    };

    private void readSet(XElement element, List<SetLayout> sets)
    {
        _fields.on(element);
        int child = -1;
        _fields.child("child", ref child);
        if (child < 0)
            _fields.error(element, "<set> needs a child");

        if (_fields.take("at") is { } at)
        {
            string[] parts = at.Value.Split(',');
            sets.Add(new SetLayout { child = child, of = Property.Place, value = value(at, Property.Place, string.Join(",", parts.Take(2))) });
            if (parts.Length == 4)
                sets.Add(new SetLayout { child = child, of = Property.Size, value = value(at, Property.Size, parts[2] + "," + parts[3]) });
        }
        foreach (var (name, property) in settable)
            if (_fields.take(name) is { } a)
                sets.Add(new SetLayout { child = child, of = property, value = value(a, property, a.Value) });
        _fields.finish(element);
    }

    private void readTransition(XElement element)
    {
        var transition = new TransitionLayout();
        _fields.read(element, transition.describe);
        checkBind(element, transition.bind);
        foreach (XElement part in element.Elements())
        {
            if (part.Name.LocalName == "label")
            {
                var label = new LabelLayout();
                _fields.read(part, label.describe);
                transition.labels.Add(label);
            }
            else if (part.Name.LocalName == "track")
                transition.tracks.Add(readTrack(part));
            else
                _fields.error(part, "a transition can only hold <track> and <label>");
        }
        _layout.transitions.Add(transition);
    }

    private TrackLayout readTrack(XElement element)
    {
        var track = new TrackLayout();
        _fields.on(element);
        track.describe(_fields);
        if (_fields.take("keys") is { } keys)
        {
            foreach (string key in keys.Value.Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries))
            {
                int colon = key.IndexOf(':');
                if (colon < 0)
                    _fields.error(keys, "\"" + key + "\" isn't \"time:value\"");
                else
                    track.keys.Add(new KeyLayout { at = (int)_fields.number(keys, key.Substring(0, colon)), value = value(keys, track.of, key.Substring(colon + 1), track.child) });
            }
        }
        _fields.finish(element);

        foreach (XElement key in element.Elements())
        {
            if (key.Name.LocalName != "key")
            {
                _fields.error(key, "a track can only hold <key>");
                continue;
            }
            var layout = new KeyLayout();
            _fields.on(key);
            _fields.whole("at", ref layout.at);
            if (_fields.take("value") is { } a)
                layout.value = value(a, track.of, a.Value, track.child);
            if (track.of is Property.Sound)
                _fields.number("volume", ref layout.value.x);
            if (track.of is Property.Transition)
                _fields.number("times", ref layout.value.x);
            _fields.finish(key);
            track.keys.Add(layout);
        }
        for (int i = 1; i < track.keys.Count; i++)
            if (track.keys[i].at < track.keys[i - 1].at)
                _fields.error(element, "the keys of a track must follow each other in time");
        if (track.keys.Count == 0)
            _fields.error(element, "a track needs keys");
        return track;
    }

    private PropertyValue value(XAttribute place, Property property, string text, int child = -1)
    {
        var result = new PropertyValue();
        switch (property)
        {
            case Property.Place or Property.Size or Property.Scale:
                string[] parts = text.Split(',');
                result.x = coordinate(place, parts[0]);
                result.y = coordinate(place, parts[parts.Length > 1 ? 1 : 0]);
                if (parts.Length > 2)
                    _fields.error(place, "\"" + text + "\" isn't \"x,y\"");
                break;
            case Property.Rotation or Property.Alpha:
                result.x = _fields.number(place, text);
                break;
            case Property.Visible or Property.Greyed or Property.Touchable:
                result.x = _fields.flag(place, text) ? 1 : 0;
                break;
            case Property.Color:
                result.color = _fields.color(place, text);
                break;
            case Property.Text:
                result.text = text;
                break;
            case Property.Icon:
                result.text = text == "" ? "" : _fields.link(place, LinkKind.Picture, text).address;
                break;
            case Property.Sound:
                result.text = _fields.link(place, LinkKind.Sound, text).address;
                result.x = 1;
                break;
            case Property.Transition:
                result.text = text;
                result.x = 1;
                useTransition(place, child, text);
                break;
        }
        return result;
    }

    private float coordinate(XAttribute place, string text) => text == "-" ? float.NaN : _fields.number(place, text);

    /// <summary>A nested transition must exist in the component that the child shows, or in this one.</summary>
    private void useTransition(XAttribute place, int child, string name)
    {
        if (child >= 0 && _layout.children[child] is ViewLayout view)
        {
            _fields.use(place, view.of).transition = name;
        }
        else if (child >= 0 || place.Parent!.AncestorsAndSelf("component").First().Elements("transition").All(t => t.Attribute("name")?.Value != name))
            _fields.error(place, "there is no transition \"" + name + "\" to start");
    }
}
