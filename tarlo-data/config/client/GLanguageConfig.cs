namespace TarloData;

/// <summary>A text in every language.</summary>
[Table(122)]
public partial class GLanguageConfig : BaseConfig
{
    public string key = "";
    public string zh_CN = "";
    public string en_US = "";
    public string zh_TW = "";

    public virtual string? getStr(int languageType) => languageType switch
    {
        GLanguageType.Zh_CN => zh_CN,
        GLanguageType.En_US => en_US,
        GLanguageType.Zh_TW => zh_TW,
        _ => null,
    };

    /// <summary>The text in the player's language; a key without a row is its own text.</summary>
    public static string getText(string key)
    {
        if (string.IsNullOrEmpty(key))
            return key;
        if (getG(key)?.getStr(CommonSetting.languageType) is { } text)
            return text;
        if (CommonSetting.useMultiLanguage)
            Ctrl.throwError("找不到LanguageConfig", key);
        return key;
    }
}
