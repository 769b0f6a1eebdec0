using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Lies above everything in a developer's run, folded to a small button. Its commands are those of the command panel.</summary>
public partial class DebugPanelLogic
{
    /// <summary>The last battle's, which outlives its screen.</summary>
    public static BattleDriver? battleDriver;

    public override void onShow()
    {
        base.onShow();
        model.ctrlGroup.showBtn.setClick(_ => unfold(1));
        model.ctrlGroup.hideBtn.setClick(_ => unfold(0));
        foreach (UIObject command in model.list.children)
            command.setClick(_ => execute(command.data));
        model.execBtn.setClick(_ => execute(model.inputLb.text));
    }

    private void unfold(int page) => model.show.selectedIndex = model.ctrlGroup.button.selectedIndex = page;

    private void execute(string line)
    {
        model.tipsLb.text = (GameC.clientGm.hasCmd(line) ? "已执行：" : "未知命令：") + line;
        GameC.clientGm.execute(line);
    }
}
