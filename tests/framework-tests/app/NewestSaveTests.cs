/*
 * Tests the handover of a growing text between two threads. The test thread puts 5000 texts as
 * fast as it can, while the second thread takes whatever is newest and checks it. Texts may be
 * skipped, but one must never arrive mixed, repeated or out of order.
 */
namespace Tarlo.Tests;

public sealed class NewestSaveTests
{
    /// <summary>Each text is of one letter only, and longer the later it comes.</summary>
    [Fact]
    public void TheWriterSeesOnlyWholeTextsAndTheLastOneForSure()
    {
        const int last = 5000;
        var save = new NewestSave("");
        var faults = new List<string>();
        var writer = new Thread(() =>
        {
            // Ends only when the last text has been taken, so the Join below also proves that it
            // wasn't lost.
            for (int seen = 0; seen < last;)
            {
                ReadOnlySpan<byte> text = save.take();
                if (text.IsEmpty)
                    continue;
                // The length tells which letter to expect, cut to a byte: 257 letters are all of
                // value 1. A mixture of two texts or an older one is noted as a fault.
                if (text.ContainsAnyExcept((byte)text.Length) || text.Length <= seen)
                    faults.Add($"{text.Length} letters after {seen}");
                seen = text.Length;
            }
        });
        writer.Start();
        var letters = new byte[last];
        for (int length = 1; length <= last; length++)
        {
            // The same buffer is overwritten for each text, so put has to copy what it is given.
            letters.AsSpan().Fill((byte)length);
            save.put(letters.AsSpan(0, length));
        }
        writer.Join();
        Assert.Empty(faults);
        Assert.True(save.take().IsEmpty);
    }
}
