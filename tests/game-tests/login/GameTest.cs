namespace Tarlo.Tests;

/// <summary>A test in a running game of its own, whose data goes with it.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly string _data = Directory.CreateTempSubdirectory("game").FullName;
    protected readonly RunningGame _game;

    protected GameTest(bool ownService = false) => _game = new RunningGame(_data, ownService: ownService).enter();

    public virtual void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_data, true);
    }
}
