using TarloEngine;

namespace Tarlo.Service.Settings;

/// <summary>Gift codes and what each holds.</summary>
internal sealed class GiftList
{
    public Dictionary<string, List<ReceivePackData>> codes = [];

    public static GiftList makeDefault() => new()
    {
        codes = { ["VAULTKIN"] = [new ReceivePackData { resType = 1, configId = "10001", count = 1000 }] },
    };
}
