using System.Text;

namespace TarloEngine;

/// <summary>Writes the readable dump of records.</summary>
public class DataWriter
{
    public const string Enter = "\r\n";
    public const string Tab = "\t";

    public readonly StringBuilder sb = StringBuilderPool.create();
    private int _off;

    public void writeSomeTab(int n)
    {
        if (!TarloSetting.needDataStringOneLine && n > 0)
            sb.Append(Tab[0], n);
    }

    public void writeTabs() => writeSomeTab(_off);

    public void writeEnter() => sb.Append(TarloSetting.needDataStringOneLine ? " " : Enter);

    public void writeLeftBrace()
    {
        writeCustom("{");
        _off++;
    }

    public void writeRightBrace()
    {
        _off--;
        writeTabs();
        sb.Append('}');
    }

    public void writeEmptyLine()
    {
        writeTabs();
        writeEnter();
    }

    public void writeCustom(string text)
    {
        writeTabs();
        sb.Append(text);
        writeEnter();
    }

    /// <summary>The text; the writer isn't used afterwards.</summary>
    public string releaseStr() => StringBuilderPool.releaseStr(sb);
}
