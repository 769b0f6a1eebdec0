namespace Battle;

/// <summary>Something short-lived on the screen that rests in a pool between its uses.</summary>
public interface IAssetsPoolObject : IPoolObject
{
    /// <summary>The name of its pool.</summary>
    string key { get; set; }

    void onUse(AssetsObjectPool pool);

    /// <param name="speedRate">1 is as designed.</param>
    void setSpeedUp(float speedRate);

    /// <summary>Its pool has no room for it, or is gone.</summary>
    void destroy();
}
