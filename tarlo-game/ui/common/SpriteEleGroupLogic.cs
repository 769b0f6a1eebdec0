using System.Globalization;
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
        foreach (Button button in buttons)
            button.setClick(_ =>
            {
                int chosen = button.selected ? elementOf(button) : 0;
                light(chosen);
                EventSpriteEleFilterData.create(chosen, openType).dispatch();
            });
    }

    /// <summary>Written in the layout.</summary>
    private static int elementOf(Button button) => int.Parse(button.data, CultureInfo.InvariantCulture);

    private void light(int element)
    {
        foreach (Button button in buttons)
            button.selected = elementOf(button) == element;
    }

    /// <summary>The sprite tab begins with all sprites again.</summary>
    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt)
    {
        if (evt.moduleType == EnumViewModuleType.sprite)
            light(0);
    }
}
