using Battle;
using Tarlo.Host;

namespace TarloGame;

/// <summary>Numbers that rise from the cards. Their colour tells whether the element was strong.</summary>
public partial class ItemDamagesGroupLogic
{
    private const string _package = "BoardBattle", _item = "ItemFloatingText";

    /// <summary>Several numbers of one moment lie side by side.</summary>
    private const float _spreadX = 60, _spreadY = 40, _tilt = 30;

    /// <summary>What a number covers with its arrow, a critical one with its word; and how many places are thrown for it: it takes the freest.</summary>
    private static readonly Vector2 _size = new(170, 64), _criticalSize = new(240, 130);
    private const int _throws = 24;

    /// <summary>What rises from the last row stays on the screen.</summary>
    private const float _highest = 190, _highestCritical = 255;

    /// <summary>By <see cref="EnumElementEffectType"/>.</summary>
    private static readonly uint[] _damageColors = [0x000000FF, 0xEE5044FF, 0xFFC76FFF, 0xFFC76FFF, 0xFF8533FF];

    private static readonly uint[] _cureColors = [0x000000FF, 0x24F76EFF, 0xEEFF9CFF, 0xEEFF9CFF, 0xBBF828FF];

    private readonly EffectFGUIPoolContainer poolEffectFguiPoolContainer = new();

    /// <summary>A hit on many cards sounds once.</summary>
    private string _playedSound = "";

    public override void onShow()
    {
        base.onShow();
        poolEffectFguiPoolContainer.registEffectPool(_package, _item);
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        _playedSound = "";
    }

    [BindSysEvent]
    private void showDamageFloatingText(EventShowDamageFloatingTextData evt)
    {
        if (poolEffectFguiPoolContainer.playEffect<ItemFloatingTextLogic>(_package, _item) is not { } label)
            return;
        playSound(evt);
        label.model.typeController.selectedPage = evt.isHitSucess ? "number" : "miss";
        label.model.hpLb.text = evt.damageValue;
        label.model.hpLb.color = (evt.isCure ? _cureColors : _damageColors)[(uint)evt.elementEffectType < _damageColors.Length ? evt.elementEffectType : 0];
        label.model.element.selectedPage = !evt.isHitSucess ? "plain" : evt.elementEffectType switch { EnumElementEffectType.increase => "strong", EnumElementEffectType.weaken => "weak", _ => "plain" };
        Vector2 place = model.rootToLocal(evt.pos);
        bool isCritical = evt is { isHitSucess: true, isCrit: true };
        label.size = isCritical ? _criticalSize : _size;
        Vector2 free = findPlace(place, label.size, isCritical ? _highestCritical : _highest);
        label.initGraph(free.x, free.y);
        model.addChild(label.model);
        label.model.rotation = MathUtils.randomOffSetF(0, _tilt);
        (isCritical ? label.model.crit : label.model.hurt).play(() =>
        {
            if (!IsDisposed())
                poolEffectFguiPoolContainer.back(label);
        });
    }

    private Vector2 findPlace(Vector2 middle, Vector2 size, float highest)
    {
        Vector2 best = default;
        float most = -1;
        for (int i = 0; i < _throws && most < 1; i++)
        {
            var place = new Vector2(MathUtils.randomOffSetF(middle.x, _spreadX), Math.Max(MathUtils.randomOffSetF(middle.y, _spreadY), highest));
            float room = 1;
            for (int k = 0; k < model.numChildren; k++)
                if (model.getChildAt(k) is ItemFloatingText { visible: true } other)
                    room = Math.Min(room, Math.Max(Math.Abs(other.x - place.x) * 2 / (size.x + other.logic.size.x), Math.Abs(other.y - place.y) * 2 / (size.y + other.logic.size.y)));
            if (room > most)
                (best, most) = (place, room);
        }
        return best;
    }

    private void playSound(EventShowDamageFloatingTextData evt)
    {
        if (!evt.isHitSucess || GElementTypeConfig.getG(evt.skillElementType) is not { } element)
            return;
        string sound = evt.isCure ? element.recoverSoundEffectUrl : element.hitSoundEffectUrl;
        if (sound != _playedSound)
            MainC.audio.playSound(_playedSound = sound);
    }

    public override void onDispose()
    {
        poolEffectFguiPoolContainer.dispose();
        base.onDispose();
    }
}
