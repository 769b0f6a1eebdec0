namespace Tarlo.Service.Host;

/// <summary>A text file of lines; when it has grown large, it becomes the ".old" one and a new one begins.</summary>
public sealed class ServiceLog(string path, Func<long> clock)
{
    private const long _maxSize = 4 * 1024 * 1024;

    private readonly Lock _lock = new();

    public void write(string line)
    {
        string time = DateTimeOffset.FromUnixTimeMilliseconds(clock()).ToString("yyyy-MM-dd HH:mm:ss");
        lock (_lock)
        {
            try
            {
                if (File.Exists(path) && new FileInfo(path).Length > _maxSize)
                    File.Move(path, path + ".old", true);
                File.AppendAllText(path, time + " " + line.ReplaceLineEndings(" | ") + "\n");
            }
            catch (IOException)
            {
                // A full disk must not stop the service from answering.
            }
        }
    }
}
