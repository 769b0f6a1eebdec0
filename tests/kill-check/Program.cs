/*
 * Serves as both sides of the check. With "play" and three arguments it is the game that gets
 * killed; with a number it drives three players at once in a shared temporary folder and prints
 * their faults. It returns 0 without faults, 1 with some and 2 for wrong arguments.
 */
using Tarlo.Tests;

// Kills the game again and again while it starts, upgrades, updates, plays and saves, and looks whether anything is lost.
if (args is ["play", var data, var package, var service])
{
    KilledGame.play(data, package, service);
    return 0;
}
if (args is not [var number] || !int.TryParse(number, out int kills) || kills < 1)
{
    Console.Error.WriteLine("kill-check KILLS");
    return 2;
}
const int players = 3;
using var folder = new TemporaryFolder();
SmallUpdate.release(folder.path + "/package");
KilledPlayer[] all = [.. Enumerable.Range(1, players).Select(seed => new KilledPlayer(folder.path, seed))];
// Rounded up, so each player gets the same share: 10 kills become 4 each, 12 in all.
await Task.WhenAll(all.Select(player => player.live((kills + players - 1) / players)));
foreach (string line in all.SelectMany(player => player.faults))
    Console.Error.WriteLine(line);
Console.WriteLine($"{all.Sum(player => player.kills)} kills ({all.Sum(player => player.killsWhilePlaying)} of them while playing), {all.Sum(player => player.upgrades)} upgrades, "
    + $"{all.Sum(player => player.updates)} updates, {all.Sum(player => player.faults.Count)} faults");
return all.All(player => player.faults.Count == 0) ? 0 : 1;

internal sealed class TemporaryFolder : IDisposable
{
    public string path { get; } = Directory.CreateTempSubdirectory("kills").FullName;

    public void Dispose() => Directory.Delete(path, true);
}
