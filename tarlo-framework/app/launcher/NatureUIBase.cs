using Tarlo.Host;

namespace TarloEngine;

/// <summary>A panel that is a plain object of the scene.</summary>
public class NatureUIBase
{
    private bool _inited;
    private bool _isShow;
    protected SceneObject? panelObj;

    protected virtual SceneObject? getPanelObject() => null;
    protected virtual void onInit() { }
    protected virtual void onShow() { }
    protected virtual void onHide() { }

    public bool isShow() => _isShow;

    public void init()
    {
        if (_inited)
            return;
        _inited = true;
        panelObj = getPanelObject();
        if (panelObj == null)
        {
            Ctrl.throwError("找不到面板对象:" + GetType().Name);
            return;
        }
        panelObj.active = true;
        onInit();
        panelObj.active = false;
    }

    public void initAndShow()
    {
        init();
        show();
    }

    public void show()
    {
        if (_isShow || panelObj == null)
            return;
        _isShow = true;
        panelObj.active = true;
        onShow();
    }

    public void hide()
    {
        if (!_isShow || panelObj == null)
            return;
        _isShow = false;
        panelObj.active = false;
        onHide();
    }

    public void showOrHide()
    {
        if (_isShow)
            hide();
        else
            show();
    }
}
