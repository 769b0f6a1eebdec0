/*
 * Checks that work queued while quitting is finished before the machine ends. A delayed call
 * changes the value and asks for the exit from an IO thread; the quit handler then queues a slow
 * write, and the loop runs frames until the machine has ended and prints what the file holds.
 */
using Tarlo.Host;
using TarloEngine;

namespace Tarlo.Tests;

/// <summary>Changes a value in the last moment, asks for the exit from a worker, and ends.</summary>
internal static class ExitCheck
{
    private const int _slowWrite = 300;

    public static void run(string folder)
    {
        Machine machine = new Machine(new MachineSetup { folders = Folders.standard(folder) }).use();
        TarloSetup.setup(machine.scene.loadStartScene(), null);
        string path = machine.folders.data + "/value.txt";
        string value = "first";
        SystemControl.applicationQuitFunc += () => ThreadControl.addAssistFunc(() =>
        {
            // The value is read only after this wait, so "last" is printed only if the exit waited
            // for the write.
            Thread.Sleep(_slowWrite);
            FileUtils.writeFileForUTF(path, value);
        });
        TimeDriver.instance.callLater(() =>
        {
            value = "last";
            ThreadControl.addIOFunc(TarloSetup.exit);
        });
        while (!machine.ended)
        {
            machine.frame();
            Thread.Sleep(1);
        }
        Console.WriteLine(path + ": " + FileUtils.readFileForUTF(path));
    }
}
