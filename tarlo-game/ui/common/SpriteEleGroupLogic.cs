using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Filters a list of sprites by element; a second tap shows all again.</summary>
public partial class SpriteEleGroupLogic
{
    /// <summary>One of <see cref="EnumSpriteEleOpenType"/>: whose list it filters.</summary>
    public int openType = EnumSpriteEleOpenType.spriteListUI;

    private Button[] buttons => [model.fireBtn, model.iceBtn, model.naturalBtn, model.earthBtn, model.lightningBtn];

    public override void onShow()
    {
        base.onShow();
        Button[] all = buttons;
        for (int i = 0; i < all.Length; i++)
        {
            int element = i + 1;
            all[i].setClick(context =>
            {
                int chosen = ((Button)context.sender!).selected ? element : 0;
                light(chosen);
                EventSpriteEleFilterData.create(chosen, openType).dispatch();
            });
        }
    }

    private void light(int element)
    {
        Button[] all = buttons;
        for (int i = 0; i < all.Length; i++)
            all[i].selected = i + 1 == element;
    }

    /// <summary>The sprite tab begins with all sprites again.</summary>
    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt)
    {
        if (evt.moduleType == EnumViewModuleType.sprite)
            light(0);
    }
}
