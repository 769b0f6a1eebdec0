using Battle;
using Tarlo.Host;

namespace TarloGame;

/// <summary>A number that rises from a card.</summary>
public partial class ItemFloatingTextLogic : IAssetsPoolObject
{
    private const uint _hurtColor = 0xFF6F4EFF, _cureColor = 0x9CFF89FF;

    public string key { get; set; } = "";

    /// <summary>The room that it takes on the screen.</summary>
    internal Vector2 size;

    public void initGraph(float x, float y) => model.setXY(x, y);

    /// <summary>Shows a part of a hit at a place of its own.</summary>
    public void getHurt(Vector2 place, DPHResultData resultData, float precent)
    {
        show(place, "-" + MathF.Round(resultData.damageValue * precent), _hurtColor);
        (resultData.isCrit ? model.crit : model.hurt).play();
    }

    /// <summary>Shows a part of a healing at a place of its own.</summary>
    public void getCure(Vector2 place, DPHResultData resultData, float precent)
    {
        show(place, "+" + MathF.Round(resultData.damageValue * precent), _cureColor);
        model.hurt.play();
    }

    private void show(Vector2 place, string text, uint color)
    {
        initGraph(place.x, place.y);
        (model.hpLb.text, model.hpLb.color) = (text, color);
    }

    /// <summary>As it was built, at the battle's present speed.</summary>
    public void onUse(AssetsObjectPool pool)
    {
        model.alpha = 1;
        GFGUIUtils.transitionAddBattleSpeedUp(model.hurt, model.crit);
    }

    public void setSpeedUp(float speedRate) { }

    public void clear() => model.removeFromParent();

    public void destroy() => model.Dispose();
}
