using Tarlo.Service.Host;

namespace Tarlo.Tests;

/// <summary>Tests of games that find a service: it has a folder of its own, and offers the updates that lie in "cdn" there.</summary>
public abstract class ServedGameTests : IAsyncLifetime
{
    protected readonly string _folder = Directory.CreateTempSubdirectory("served").FullName;
    protected OnlineService _service = null!;

    public async Task InitializeAsync()
    {
        Directory.CreateDirectory(_folder + "/cdn");
        _service = await OnlineService.startAsync(new ServiceOptions
        {
            dataFolder = _folder + "/service",
            contentFolder = _folder + "/cdn",
            keys = ServiceKeys.read(RunningGame.packed + "/setting.json"),
        });
    }

    public async Task DisposeAsync()
    {
        await _service.DisposeAsync();
        Directory.Delete(_folder, true);
    }
}
