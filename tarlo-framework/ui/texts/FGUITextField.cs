using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>A text that speaks the player's language and fills "$1", "$2" … with its parameters.</summary>
[AlsoOn("RichTextField")]
public class FGUITextField : TextField
{
    private readonly LanguageText _language;

    public FGUITextField() => _language = new LanguageText(this, shown => showText(shown));

    /// <summary>Translate the text that is set.</summary>
    public bool isMultiLanguage { get => _language.isMultiLanguage; set => _language.isMultiLanguage = value; }

    /// <summary>Reads what is shown; sets what is to be translated.</summary>
    public override string text { get => base.text; set => _language.setText(value); }

    /// <summary>Sets the values of "$1", "$2" …</summary>
    public void setTextParams(params string[] paramArr) => _language.setParams(paramArr);

    public void updateText() => _language.updateText();

    public bool checkIsMerge() => _language.checkIsMerge();

    public override void Dispose()
    {
        base.Dispose();
        _language.dispose();
    }
}
