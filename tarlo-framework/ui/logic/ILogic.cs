namespace TarloEngine;

/// <summary>Behaviour that is bound to a component.</summary>
public interface ILogic
{
    void bindModel(IModel model);
    void show();
    void onParseFromParent();
    void lateUpdate();
    void onUpdate(int delay);
    void onEnable();
    void onDisable();
    void onScreenSizeChange();
}

/// <summary>The stations of a view's life.</summary>
public interface ILifeLogic
{
    void onCreate();
    void onLoadStart();
    void onLoadEnd();
    void onShow();
    void onEnterStart();
    void onEnterEnd();
    void onUpdate(int delay);
    void onExitStart();
    void onExitEnd();
    void onDispose();
    bool onBack();
    void onScreenSizeChange();
}
