namespace TarloEngine;

/// <summary>Plays rewarded videos.</summary>
public interface IAdHandle
{
    void init(Action<ResultData> callback);
    void onShow(int adPoint, Action<ResultData> callback);

    /// <summary>How many plays a point has left today; −1 for no limit.</summary>
    int haveTimes(int adPoint);

    void onSoundUpdate();
    void dispose();
}
