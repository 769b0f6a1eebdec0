using Battle;

namespace TarloGame;

/// <summary>Plays effects out of their pools, one after the other.</summary>
public partial class UIShowControlLogic
{
    private static readonly string[] _effects =
    [
        "effects/skill-strike", "effects/skill-flash", "effects/skill-scatter", "effects/skill-row-fire", "effects/skill-wide-ice", "effects/heal",
    ];

    private readonly EffectPoolContainer _poolEffectContainer = new();
    private int _showone = -1;

    public override void onShow()
    {
        base.onShow();
        int[] ids = Array.ConvertAll(_effects, static name => LoadControl.getResourceIDByName(name, true));
        LoadControl.loadList(ids, () =>
        {
            if (IsDisposed())
                return;
            for (int i = 0; i < ids.Length; i++)
                _poolEffectContainer.registEffectPool(_effects[i], ids[i]);
        });
        Ctrl.print("[UIShowControl] model 显示 ...");
        model.showBox.setClick(_ => _poolEffectContainer.dispose());
        model.hideBox.setClick(_ => addEffect(_effects[_showone = (_showone + 1) % _effects.Length]));
    }

    private void addEffect(string name) =>
        _poolEffectContainer.playEffect(name)?.initGraph(model, EnumEffectFlipType.none, model.width / 2, model.height / 2);

    public override void onDispose()
    {
        base.onDispose();
        _poolEffectContainer.dispose();
    }
}
