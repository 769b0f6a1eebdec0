using System.Runtime.InteropServices;

namespace Tarlo.Toolkit;

/// <summary>Breaks marked characters into lines. Chinese breaks anywhere except before closing and after opening punctuation; other words stay whole.</summary>
internal static class TextLines
{
    private const string opening = "（《“‘【([{";
    private const string closing = "，。、；：？！）】》”’…,.;:?!)]}%";

    /// <summary>From this length on a line gives its last character to a single one that would stand alone on the next.</summary>
    private const int _longLine = 8;

    /// <summary>The start and end of each line, without the character that it breaks at.</summary>
    public static void find(List<MarkedCharacter> characters, Font font, float fontSize, float spacing, float width, bool wraps, List<(int start, int end, float width)> lines)
    {
        lines.Clear();
        ReadOnlySpan<MarkedCharacter> all = CollectionsMarshal.AsSpan(characters);
        int start = 0;
        while (start <= all.Length)
        {
            float x = 0;
            int end = start, lastBreak = -1;
            float breakWidth = 0;
            while (end < all.Length && all[end].character != '\n')
            {
                float next = x + all[end].advance(font, fontSize) + (end > start ? spacing : 0);
                if (wraps && next > width + 0.01f && end > start)
                    break;
                if (end > start && canBreak(all[end - 1].character, all[end].character))
                {
                    lastBreak = end;
                    breakWidth = x;
                }
                x = next;
                end++;
            }
            bool isFull = end < all.Length && all[end].character != '\n';
            if (isFull && lastBreak > start && !canBreak(all[end - 1].character, all[end].character))
            {
                end = lastBreak;
                x = breakWidth;
            }
            if (isFull && end - start >= _longLine && isLastLetter(all[end..]) && canBreak(all[end - 2].character, all[end - 1].character))
            {
                end--;
                x -= all[end].advance(font, fontSize) + spacing;
            }
            lines.Add((start, end, x));
            if (end >= all.Length)
                return;
            start = isFull ? end : end + 1;
            while (isFull && start < all.Length && all[start].character == ' ')
                start++;
        }
    }

    private static bool isLastLetter(ReadOnlySpan<MarkedCharacter> rest)
    {
        int end = 1;
        while (end < rest.Length && closing.Contains((char)rest[end].character))
            end++;
        return rest[0].character >= 0x2E80 && (end == rest.Length || rest[end].character == '\n');
    }

    private static bool canBreak(int before, int next) =>
        !closing.Contains((char)next) && !opening.Contains((char)before) && (before == ' ' || before >= 0x2E80 || next >= 0x2E80);
}
