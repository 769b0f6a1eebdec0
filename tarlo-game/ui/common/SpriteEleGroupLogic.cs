using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Filters a list of sprites by element; a second tap shows all again.</summary>
public partial class SpriteEleGroupLogic
{
    /// <summary>One of <see cref="EnumSpriteEleOpenType"/>: whose list it filters.</summary>
    public int openType = EnumSpriteEleOpenType.spriteListUI;

    public override void onShow()
    {
        base.onShow();
        Button[] buttons = [model.fireBtn, model.iceBtn, model.naturalBtn, model.earthBtn, model.lightningBtn];
        for (int i = 0; i < buttons.Length; i++)
        {
            int element = i + 1;
            buttons[i].setClick(context =>
            {
                int chosen = ((Button)context.sender!).selected ? element : 0;
                foreach (Button button in buttons)
                    button.selected = button == buttons[element - 1] && chosen != 0;
                EventSpriteEleFilterData.create(chosen, openType).dispatch();
            });
        }
    }
}
