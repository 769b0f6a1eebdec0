using System.Diagnostics;

namespace Tarlo.Arena;

/// <summary>Lets two processes duel, hands their operations across, and compares how the battle stands on both sides after each.</summary>
internal static class DuelCommand
{
    /// <param name="spoilsOne">Alters one operation of the first duel on its way.</param>
    /// <returns>False when the two sides differed.</returns>
    public static bool play(int count, int seed, bool spoilsOne, TextWriter output)
    {
        using Peer owner = new("owner"), guest = new("guest");
        int operations = 0, refused = 0;
        for (int i = 0; i < count; i++)
        {
            owner.write($"{seed + 2 * i}");
            guest.write($"{seed + 2 * i + 1}");
            string team = owner.read();
            owner.write(guest.read());
            guest.write(team);
            int played = playOne(owner, guest, spoilsOne && i == 0);
            if (played < 0)
            {
                output.WriteLine($"第{i + 1}场不一致，重现：duel --count {i + 1} --seed {seed}");
                return false;
            }
            refused += played == 0 ? 1 : 0;
            operations += played;
        }
        output.WriteLine($"{count}场对战，{operations}次操作后双方状态一致" + (refused > 0 ? $"；{refused}场因无效操作结束" : ""));
        return true;
    }

    /// <summary>Answers the number of operations, 0 after a refused one, −1 when the sides differed.</summary>
    private static int playOne(Peer owner, Peer guest, bool spoils)
    {
        for (int operations = 0; ; operations++)
        {
            string[] left = owner.read().Split(' '), right = guest.read().Split(' ');
            if (left[0] == DuelPeer.ended && right[0] == DuelPeer.ended)
                return left[1] == right[1] ? operations : -1;
            if (left.Length < 2 || right.Length < 2 || left[1] != right[1] || left[0] == right[0])
                return -1;
            (Peer actor, Peer waiting) = left[0] == DuelPeer.own ? (owner, guest) : (guest, owner);
            string operation = actor.read();
            if (!spoils)
            {
                waiting.write(operation);
                continue;
            }
            waiting.write("""{"operateType":1,"moveToRowNum":0,"skillCfgId":-5}""");
            return waiting.read() == DuelPeer.refused && end(actor) ? 0 : -1;
        }
    }

    /// <summary>Ends the duel for the player whose opponent has gone.</summary>
    private static bool end(Peer peer)
    {
        while (peer.read() is var line && !line.StartsWith(DuelPeer.ended, StringComparison.Ordinal))
        {
            if (!line.StartsWith(DuelPeer.other, StringComparison.Ordinal))
                continue;
            peer.write(DuelPeer.stop);
            return peer.read() == DuelPeer.refused;
        }
        return true;
    }

    /// <summary>The process of one player.</summary>
    private sealed class Peer(string role) : IDisposable
    {
        private readonly Process _process = ArenaProcess.start(true, "duel-peer", role);

        public void write(string line) => _process.StandardInput.WriteLine(line);

        public string read() => _process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("a player's process has ended");

        public void Dispose()
        {
            _process.StandardInput.Close();
            _process.WaitForExit();
            _process.Dispose();
        }
    }
}
