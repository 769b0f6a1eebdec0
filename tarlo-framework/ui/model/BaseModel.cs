using System.Globalization;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>The component of a view. It holds its logic, and follows the language through a controller named "_language".</summary>
public class BaseModel : Component, IModel
{
    private ILogic? _logic;
    private bool _isParseFromParent;
    private bool _isCallParseFromParent;
    private Controller? _languageController;
    private int _languageEventIndex;

    /// <summary>The variant that was built.</summary>
    public readonly string subName;

    public BaseModel(string subName = "none")
    {
        this.subName = subName;
        fairyBatching = true;
    }

    public ILogic? logic => _logic;

    /// <summary>It was built as a part of another component.</summary>
    public bool isParseFromParent => _isParseFromParent;

    /// <summary>Its logic was there and was told then.</summary>
    public bool isCallParseFromParent => _isCallParseFromParent;

    public override void Dispose()
    {
        if (isDisposed)
            return;
        base.Dispose();
        _logic = null;
        if (_languageEventIndex != 0)
            GameC.player.removeListener(EnumCommonEvent.refreshLanguage, _languageEventIndex);
        _languageEventIndex = 0;
    }

    public override void Setup_AfterAdd(ChildLayout buffer, int beginPos)
    {
        base.Setup_AfterAdd(buffer, beginPos);
        _isParseFromParent = true;
        _isCallParseFromParent = _logic != null;
        _logic?.onParseFromParent();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        _logic?.lateUpdate();
    }

    public override void ConstructFromXML(ComponentLayout xml)
    {
        base.ConstructFromXML(xml);
        _languageController = getController("_language");
        if (_languageController != null && _languageEventIndex == 0)
            _languageEventIndex = GameC.player.addListener(EnumCommonEvent.refreshLanguage, onLanguageChange);
    }

    public virtual bool IsDisposed() => isDisposed;

    public virtual void bindLogic(ILogic logic) => ModelLogic.bind(ref _logic, logic);

    private void onLanguageChange() =>
        _languageController!.selectedPage = CommonSetting.languageType.ToString(CultureInfo.InvariantCulture);
}
