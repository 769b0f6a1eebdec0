using TarloEngine;

namespace TarloGame;

public class GRealNameControl : RealNameControl
{
    protected override void onAntiAddict(string message) =>
        GameDialog.show(message, "提示", "退出游戏", "", GameC.main.exitGame, null);
}
