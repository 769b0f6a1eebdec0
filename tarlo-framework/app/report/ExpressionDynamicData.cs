using Tarlo.Host;

namespace TarloEngine;

/// <summary>The report of an error line.</summary>
public sealed class ExpressionDynamicData() : BISampleUrlDynamicData("__crash__")
{
    private static readonly DynamicDataPool<ExpressionDynamicData> _pool = new(() => new ExpressionDynamicData());

    public string cause = "";
    public string message = "";

    public static void preCache(int count) => _pool.preCache(count);

    public static void send(string cause, string message)
    {
        ExpressionDynamicData data = _pool.getOne();
        data.onUse();
        data.cause = cause;
        data.message = message;
        data.sendAndDispose();
    }

    public override void dispose()
    {
        base.dispose();
        _pool.recycleOne(this);
    }

    public override string? getUrl() => makeUrl(false);

    protected override void onGetUrlParams(UrlBuilder builder)
    {
        try
        {
            base.onGetUrlParams(builder);
        }
        catch (Exception e)
        {
            // Not as an error, which would make another report.
            Ctrl.log("<color=#ff0000>错误！错误！错误！ " + e + "</color>");
        }
        builder.put("game", Machine.current.facts.productName);
        builder.put("cause", cause);
        builder.put("message", message);
    }
}
