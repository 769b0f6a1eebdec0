using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Tests;

/// <summary>Writes one file again and again until it is killed. Each start first tells what the last one has left.</summary>
internal static class SaveLoop
{
    private const int _size = 200000;

    public static void run(string folder)
    {
        new Machine(new MachineSetup { folders = Folders.standard(folder) }).use();
        string path = folder + "/save.bin";
        BytesReadStream? left = FileUtils.readFileForBytesReadStream(path);
        Console.WriteLine(left == null ? "missing" : isWhole(left) ? "whole" : "broken");
        for (byte round = 0; ; round++)
        {
            byte[] bytes = new byte[_size];
            Array.Fill(bytes, round);
            FileUtils.writeFileForBytes(path, bytes);
            Console.WriteLine("written");
        }
    }

    /// <summary>Neither cut nor mixed from two writes.</summary>
    private static bool isWhole(BytesReadStream stream) => stream.length() == _size && stream.getBuf().AsSpan().IndexOfAnyExcept(stream.getBuf()[0]) < 0;
}
