using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>
/// A line that the player writes. The toolkit's own field does the work: it stands unseen on the stage, where the
/// keyboard finds it, and is drawn here.
/// </summary>
public sealed class InputField : Graphic, IPointerTarget
{
    private readonly TextInput _field = new() { singleLine = true, alignY = Layout.AlignY.Middle };

    public TextField look => _field;

    public string text { get => _field.text; set => _field.text = value; }

    /// <summary>Shown while it is empty.</summary>
    public string prompt { get => _field.prompt; set => _field.prompt = value; }

    /// <summary>Room on the left and right of the text.</summary>
    public float margin = 12;

    /// <summary>After Enter.</summary>
    public Action? onSubmit;

    public bool isFocused => Stage.focus == _field;

    public InputField() => _field.onSubmit.add(_ => onSubmit?.Invoke());

    /// <summary>Takes what is typed from now on.</summary>
    public void activate()
    {
        standOnStage(owner.get<RectTransform>()!.area);
        _field.requestFocus();
    }

    public void deactivate()
    {
        if (isFocused)
            Stage.focus = null;
    }

    /// <summary>A finger went down on the native interface: a field of the toolkit stops listening.</summary>
    internal static void leaveOthers()
    {
        if (Stage.focus is { parent: not Unseen })
            Stage.focus = null;
    }

    public void OnPointerDown(PointerEvent evt)
    {
        activate();
        _field.pressed(new EventContext { initiator = _field, x = evt.position.x, y = Stage.height - evt.position.y });
    }

    public void OnDeselect() => deactivate();

    private void standOnStage(Rect area)
    {
        if (_field.parent is not Unseen || !_field.isOnStage)
            Unseen.get().addChild(_field);
        _field.setXY(area.x + margin, Stage.height - area.yMax);
        _field.setSize(area.width - margin * 2, area.height);
    }

    public override void draw(DrawList list, in DrawState state, Vector2 size)
    {
        if (isFocused)
            standOnStage(owner.get<RectTransform>()!.area);
        else
            _field.setSize(size.x - margin * 2, size.y);
        _field.color = color.toRgba();
        _field.draw(list, new DrawState(System.Numerics.Matrix3x2.CreateTranslation(margin, 0) * state.matrix, state.alpha, state.greyed));
    }

    protected internal override void onActive(bool active)
    {
        if (!active)
            deactivate();
    }

    protected internal override void onDestroy()
    {
        deactivate();
        _field.Dispose();
    }

    protected internal override SceneComponent copy()
    {
        var copy = new InputField { enabled = enabled, color = color, isTarget = isTarget, margin = margin, prompt = prompt };
        copy._field.copyLook(_field);
        return copy;
    }

    /// <summary>Where the fields stand that are drawn elsewhere.</summary>
    private sealed class Unseen : Component
    {
        public static Unseen get()
        {
            if (Stage.root.children.OfType<Unseen>().FirstOrDefault() is not { } place)
                Stage.root.addChild(place = new Unseen { name = "nativeInput", alpha = 0, touchable = false, opaque = false });
            return place;
        }
    }
}
