using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Pictures and units that keys bring to the front.</summary>
public partial class SceneUILogic
{
    public override void onShow()
    {
        base.onShow();
        Ctrl.print("[SceneUI] model 显示 ...");
        show(model.playerItem, 101);
        show(model.monsetItem, 102);
    }

    private static void show(ItemUnit card, int species)
    {
        GSpriteInfoConfig sprite = GSpriteInfoConfig.getG(species)!;
        (card.iconLoader.url, card.bg.url) = (sprite.cardUrl, GElementTypeConfig.getG(sprite.likeElement)!.cardBoardUrl);
    }

    public override void onUpdate(int delay)
    {
        if (Machine.current.input.isPressed(KeyCode.S))
            raise(model.player, model.playerItem);
        if (Machine.current.input.isPressed(KeyCode.D))
            raise(model.monster, model.monsetItem);
    }

    private void raise(UIObject picture, UIObject item)
    {
        model.setChildIndex(picture, model.numChildren - 1);
        model.setChildIndex(item, model.numChildren - 1);
    }
}
