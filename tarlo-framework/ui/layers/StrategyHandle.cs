using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>The nine layers, the way of the back key through them, and the modal mask.</summary>
public sealed class StrategyHandle : IStrategy
{
    public const string MASK_NAME = "_mask";

    private const string _closeName = "closeBtn";

    public static float mask_alpha = 0.7f;
    /// <summary>Milliseconds.</summary>
    public static int mask_show_time = 120;

    private static readonly SMap<int, BaseStrategy> _uiStrategyDict = new(EnumViewType.Count);

    private readonly Component[] _layers = new Component[EnumViewType.Count + 1];
    private Component _mask = null!;

    public void init()
    {
        _uiStrategyDict.clear();
        for (int i = 1; i <= EnumViewType.Count; i++)
        {
            // A layer itself is never hit: what lies in it is.
            var layer = new Component { name = EnumViewType.strArrs[i], opaque = false };
            layer.setSize(Stage.root.width, Stage.root.height);
            Stage.root.addChildAt(layer, i - 1);
            _layers[i] = layer;
            if (createStrategy(i, layer) is { } strategy)
                _uiStrategyDict.put(i, strategy);
        }
        _mask = new Component { name = MASK_NAME, alpha = mask_alpha };
        _mask.setSize(Stage.root.width, Stage.root.height);
        _mask.setClick(_ => onHandleBack());
        var black = new Graph();
        black.drawRect(_mask.width, _mask.height, 0, 0x000000FF, 0x000000FF);
        _mask.addChild(black);
    }

    private static BaseStrategy? createStrategy(int layer, Component root) => layer switch
    {
        EnumViewType.Layer => new LayerStrategy(root),
        EnumViewType.Board => new BoardStrategy(root),
        EnumViewType.Tips => new TipsStrategy(root),
        EnumViewType.Dynamic => null,
        _ => new BaseStrategy(root),
    };

    private static BaseStrategy? getStrategy(BaseLogic logic)
    {
        if (logic.showData is not { } data)
            return null;
        if (data.viewType == EnumViewType.None)
        {
            Ctrl.errorLog("[StrategyHandle.getStrategy] 找不到指定UI的策略 viewType:" + data.viewType);
            return null;
        }
        return _uiStrategyDict.get(data.viewType);
    }

    public bool onBeforeAdd(BaseLogic logic) => getStrategy(logic)?.onBeforeAdd(logic) ?? true;

    /// <summary>Puts a view on top of its layer; false when the layer takes none.</summary>
    public bool addModel(BaseLogic logic, BaseModel model)
    {
        if (getStrategy(logic) is not { } strategy)
            return false;
        strategy.root.addChild(model);
        return true;
    }

    public void onAfterAdd(BaseLogic logic) => getStrategy(logic)?.onAfterAdd(logic);

    public void onBeforeRemove(BaseLogic logic) => getStrategy(logic)?.onBeforeRemove(logic);

    public void onAfterRemove(BaseLogic logic) => getStrategy(logic)?.onAfterRemove(logic);

    /// <summary>Offers the back key to the views, from the front to the back, until one handles it.</summary>
    public void onHandleBack()
    {
        for (int i = EnumViewType.Count; i > 0; i--)
            foreach (UIObject child in _layers[i].children.Reverse().ToArray())
            {
                if (child is not BaseModel { isDisposed: false, logic: BaseLogic logic } view)
                    continue;
                // A view on its way out isn't asked again, but it has still taken the key.
                bool wasOpen = !view.inert, isPassed = wasOpen ? logic.onBack() : !logic.config.isBackDispose;
                if (wasOpen && logic.IsDisposed())
                    Stage.answerTap(Stage.backSound);
                if (!isPassed)
                    return;
            }
    }

    /// <summary>Puts the mask beneath the foremost view that asks for one.</summary>
    public void onRefreshMask()
    {
        placeMask();
        showWaysOut();
    }

    /// <summary>A board's way out goes as long as another one lies over it: at that one's corner it would seem to be its own.</summary>
    private void showWaysOut()
    {
        Component boards = _layers[EnumViewType.Board];
        bool isCovered = false;
        for (int i = boards.numChildren - 1; i >= 0; i--)
        {
            if (boards.getChildAt(i) is not BaseModel board)
                continue;
            if (board.getChild(_closeName) is { } wayOut)
                wayOut.alpha = isCovered ? 0 : 1;
            isCovered |= board.logic is BaseLogic { config.isHaveMask: true } logic && !logic.IsDisposed();
        }
    }

    private void placeMask()
    {
        for (int i = EnumViewType.Count; i > 0; i--)
        {
            Component layer = _layers[i];
            for (int k = layer.numChildren - 1; k >= 0; k--)
            {
                if (layer.getChildAt(k) is not BaseModel { logic: BaseLogic { config.isHaveMask: true } })
                    continue;
                bool isNew = _mask.parent == null;
                int place = _mask.parent == layer && _mask.index < k ? k - 1 : k;
                if (_mask.parent != layer || _mask.index != place)
                    layer.addChildAt(_mask, place);
                if (isNew)
                    maskEnterAction();
                return;
            }
        }
        _mask.removeFromParent();
    }

    public void maskEnterAction()
    {
        _mask.alpha = 0;
        Tween.normal.create(0, mask_alpha, mask_show_time, alpha => _mask.alpha = alpha, null, EaseType.Linear);
    }

    public void forEach(Action<BaseLogic> func) => forEachTypeLogic(func, -1);

    /// <summary>Visits the views of some layers: one bit for each, 1 shifted left by the layer's number.</summary>
    public void forEachTypeLogic(Action<BaseLogic> func, int typeMask)
    {
        for (int i = 1; i <= EnumViewType.Count; i++)
            if ((typeMask & 1 << i) != 0)
                _uiStrategyDict.get(i)?.forEach(func);
    }
}
