namespace TarloGame;

public class GRealNameControl : RealNameControl
{
    protected override void onAntiAddict(string message) =>
        LauncherDialog.show(message, "提示", "退出游戏", "", GameC.main.exitGame, null);
}
