namespace TarloSystem;

public static class LoginSystemUtils
{
    public static string getListOne() => "Login 系统相关的";
}
