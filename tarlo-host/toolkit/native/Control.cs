using Tarlo.Host;

namespace Tarlo.Native;

/// <summary>A component that answers a few of the pointer's events. Its parts are children known by their names.</summary>
public abstract class Control : SceneComponent, IPointerTarget
{
    public virtual void OnPointerClick(PointerEvent evt) { }
    public virtual void OnPointerDown(PointerEvent evt) { }
    public virtual void OnPointerUp(PointerEvent evt) { }
    public virtual void OnPointerEnter(PointerEvent evt) { }
    public virtual void OnPointerExit(PointerEvent evt) { }
    public virtual void OnSelect() { }
    public virtual void OnUpdateSelected() { }
    public virtual void OnDeselect() { }
}
