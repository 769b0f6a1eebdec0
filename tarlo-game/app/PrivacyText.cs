namespace TarloGame;

/// <summary>What the player agrees to at the first start.</summary>
internal static class PrivacyText
{
    private const string _first = "1、为了更好地保障您的个人权益，在您使用我们的产品前，请务必审慎阅读《用户协议》和《隐私协议》内的所有条款。在使用我们的服务时，我们如何收集、使用、储存和分享这些信息，以及我们为您提供的访问、更新、控制和保护这些信息的方式。本《用户协议》和《隐私政策》适用于用户与本游戏的交互行为以及用户注册和使用本游戏的服务，我们建议您仔细地阅读本政策，以帮助您了解维护自己隐私权的方式。";
    private const string _second = "2、如果您不同意我们采集上述信息，或不同意调用相关手机权限或功能，本软件将无法正常运行。您可通过卸载或退出本软件来终止数据收集及上传。";

    public static string create(string host) =>
        "我们非常重视您的个人信息和隐私保护。\n\n" + _first + "\n\n" + _second + "\n\n点击“同意”，即表示您同意本条款并确认您已经阅读了"
        + linkPrivacy(host) + "和" + linkTerms(host);

    public static string createConsent(string host) => "我已阅读并同意《" + linkTerms(host) + "》与《" + linkPrivacy(host) + "》";

    private static string linkPrivacy(string host) => link(host + "/game/privacyNew.html", "隐私协议");

    private static string linkTerms(string host) => link(host + "/game/eulaNew.html", "用户协议");

    private static string link(string address, string label) => "[url=" + address + "]" + label + "[/url]";
}
