using Tarlo.Layout;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>The component of a view that is a control of the toolkit.</summary>
[AlsoOn("ComboBox", "Label", "ProgressBar", "Slider")]
public class BaseButtonModel : Button, IModel
{
    private ILogic? _logic;

    /// <summary>The variant that was built.</summary>
    public readonly string subName;

    public BaseButtonModel(string subName = "none") => this.subName = subName;

    public ILogic? logic => _logic;

    public virtual void bindLogic(ILogic logic) => ModelLogic.bind(ref _logic, logic);

    public override void Setup_AfterAdd(ChildLayout buffer, int beginPos)
    {
        base.Setup_AfterAdd(buffer, beginPos);
        _logic?.onParseFromParent();
    }

    public override void Dispose()
    {
        base.Dispose();
        _logic = null;
    }

    public virtual bool IsDisposed() => isDisposed;
}
