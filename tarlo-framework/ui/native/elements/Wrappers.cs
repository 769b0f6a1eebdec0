/*
 * Gives components of the interface thin element classes, each with its type number. UIWrapper
 * fetches the component in init and drops it in dispose; the subclasses offer it under a name of
 * their own and forward values to it. Before init and after dispose the component is null, so the
 * forwarding members may be used only in between. UIScrollBar also stands between the component's
 * event and its own listener, so that it can change the value silently.
 */
using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>An element that stands for one component of its object.</summary>
public abstract class UIWrapper<T> : UIObject where T : SceneComponent, new()
{
    protected T component { get; private set; } = null!;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        // Fails here with the names of object and component, not later at some access to null.
        component = obj.get<T>() ?? throw new InvalidOperationException($"\"{obj}\" has no {typeof(T).Name}");
    }

    /// <summary>
    /// A subclass that still needs the component for its clean-up has to do that before calling
    /// this.
    /// </summary>
    public override void dispose() => component = null!;
}

public sealed class UIImage : UIWrapper<Image>
{
    public UIImage() => type = UIElementType.Image;

    public Image image => component;

    public void setSprite(Sprite? sprite) => image.sprite = sprite;

    /// <summary>
    /// Replaces the whole colour with a changed copy; red, green and blue stay as they are.
    /// </summary>
    public void setAlpha(float value) => image.color = image.color with { a = value };

    /// <summary>
    /// Sets only the pointer's event and leaves out bindGrid, which UIButton.click and gridClick
    /// call.
    /// </summary>
    public Action? click { set => getPointer().onClick = value; }
}

public sealed class UIRawImage : UIWrapper<RawImage>
{
    public UIRawImage() => type = UIElementType.RawImage;

    public RawImage rawImage => component;
}

public class UIText : UIWrapper<Text>
{
    public UIText() => type = UIElementType.Text;

    public Text text => component;

    public void setString(string value) => text.text = value;

    /// <summary>
    /// Does the same as setString.
    /// </summary>
    public void setText(string value) => text.text = value;
}

public sealed class UITextField : UIText
{
    /// <summary>
    /// The constructor of UIText runs first and sets Text; this one then replaces it.
    /// </summary>
    public UITextField() => type = UIElementType.TextField;
}

public sealed class UIInputField : UIWrapper<InputField>
{
    public UIInputField() => type = UIElementType.InputField;

    public InputField inputField => component;

    public void setString(string value) => inputField.text = value;

    public string getString() => inputField.text;
}

public sealed class UIToggle : UIWrapper<Toggle>
{
    private Text? _text;

    public UIToggle() => type = UIElementType.Toggle;

    public Toggle toggle => component;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        // The label is optional: without it the text setter does nothing.
        _text = obj.find("Label")?.get<Text>();
    }

    public override void dispose()
    {
        base.dispose();
        _text = null;
    }

    public bool isOn { get => toggle.isOn; set => toggle.isOn = value; }

    public Action<bool>? onValueChanged { get => toggle.onValueChanged; set => toggle.onValueChanged = value; }

    /// <summary>The label's text; empty without a label.</summary>
    public string text
    {
        get => _text?.text ?? "";
        set
        {
            if (_text != null)
                _text.text = value;
        }
    }

    public Action? click { set => getPointer().onClick = value; }
}

public sealed class UIDropdown : UIWrapper<Dropdown>
{
    public UIDropdown() => type = UIElementType.Dropdown;

    public Dropdown dropdown => component;

    public int value { get => dropdown.value; set => dropdown.value = value; }

    public List<string> options { get => dropdown.options; set => dropdown.options = value; }
}

public sealed class UISlider : UIWrapper<Slider>
{
    public UISlider() => type = UIElementType.Slider;

    public Slider slider => component;

    public float value { get => slider.value; set => slider.value = value; }

    public Action<float>? onValueChanged { get => slider.onValueChanged; set => slider.onValueChanged = value; }
}

public sealed class UIScrollBar : UIWrapper<ScrollBar>
{
    private bool _noProgressCallBack;
    private Action<float>? _changeProgressAction;

    public UIScrollBar() => type = UIElementType.ScrollBar;

    public ScrollBar scrollbar => component;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        // Added with +=, so other listeners of the component stay; dispose takes off this one
        // alone.
        scrollbar.onValueChanged += onValueChanged;
    }

    public override void dispose()
    {
        // Has to come before base.dispose, which sets the component to null. The check covers a
        // dispose without init and a second one.
        if (scrollbar != null)
            scrollbar.onValueChanged -= onValueChanged;
        base.dispose();
        _changeProgressAction = null;
    }

    public float value { get => scrollbar.value; set => scrollbar.value = value; }

    public float size { get => scrollbar.size; set => scrollbar.size = value; }

    public int numberOfSteps { get => scrollbar.numberOfSteps; set => scrollbar.numberOfSteps = value; }

    public void setValueWithoutCallback(float value)
    {
        // The flag stands only during the assignment: it silences an event raised in its course,
        // not a later one. Listeners attached to the component itself still hear of the change.
        _noProgressCallBack = true;
        scrollbar.value = value;
        _noProgressCallBack = false;
    }

    public void setChangeProgressAction(Action<float>? action) => _changeProgressAction = action;

    private void onValueChanged(float value)
    {
        if (!_noProgressCallBack)
            _changeProgressAction?.Invoke(value);
    }
}

public sealed class UIGuideMask : UIWrapper<GuideMask>
{
    public UIGuideMask() => type = UIElementType.GuideMask;

    public GuideMask guideMask => component;

    /// <summary>The place of the hole.</summary>
    public RectTransform? hollow => guideMask.hollow;
}

public sealed class UISkeletonGraphic : UIWrapper<SkeletonGraphic>
{
    public UISkeletonGraphic() => type = UIElementType.SkeletonGraphic;

    public SkeletonGraphic skeleton
    {
        get
        {
            // Runs before each hand-out, so that a caller needn't prepare the skeleton.
            component.initialize(false);
            return component;
        }
    }
}

public sealed class UIBloodBar : UIWrapper<BloodBar>
{
    public UIBloodBar() => type = UIElementType.BloodBar;

    public BloodBar bloodBar => component;

    /// <summary>
    /// Goes through BloodBar.setProgress, so 1.5 reads back as 1, and nothing changes while one of
    /// its sprites is missing.
    /// </summary>
    public float progress { get => bloodBar.progress; set => bloodBar.progress = value; }
}
