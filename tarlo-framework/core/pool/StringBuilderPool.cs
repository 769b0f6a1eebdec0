using System.Text;

namespace TarloEngine;

/// <summary>Text builders, shared by the main thread or apart for each thread. Only small ones are kept.</summary>
public class StringBuilderPool : ObjectPool<StringBuilder>
{
    private static readonly StringBuilderPool _instance = new();
    [ThreadStatic] private static StringBuilderPool? _ofThread;

    private StringBuilderPool() : base(() => new StringBuilder()) { }

    private static StringBuilderPool getPoolByThread() => _ofThread ??= new StringBuilderPool();

    public static StringBuilder create() => TarloSetting.stringBuilderUsePool ? _instance.getOne() : new StringBuilder();
    public static void release(StringBuilder builder) => _instance.back(builder);

    /// <summary>The builder's text; the builder goes back.</summary>
    public static string releaseStr(StringBuilder builder) => releaseStr(_instance, builder);

    public static StringBuilder createForThread() => TarloSetting.stringBuilderUsePool ? getPoolByThread().getOne() : new StringBuilder();
    public static void releaseForThread(StringBuilder builder) => getPoolByThread().back(builder);
    public static string releaseStrForThread(StringBuilder builder) => releaseStr(getPoolByThread(), builder);

    public override void back(StringBuilder? obj)
    {
        if (!TarloSetting.stringBuilderUsePool || obj?.Length > TarloSetting.stringBuilderPoolKeepSize)
            return;
        obj?.Clear();
        base.back(obj);
    }

    private static string releaseStr(StringBuilderPool pool, StringBuilder builder)
    {
        string text = builder.ToString();
        pool.back(builder);
        return text;
    }
}
