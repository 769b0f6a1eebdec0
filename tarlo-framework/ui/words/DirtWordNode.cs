namespace TarloEngine;

/// <summary>A character in the tree of listed words; as a match, the word and its place.</summary>
public sealed class DirtWordNode
{
    private readonly SMap<char, DirtWordNode> _children = new();

    public char Character { get; init; }

    /// <summary>A listed word ends here. Known only from the node's making: a word added after a longer one isn't found.</summary>
    public bool CanTerminate { get; init; }

    /// <summary>In a match: where the word starts.</summary>
    public int Index { get; init; }

    /// <summary>The characters from the root to here.</summary>
    public string Word { get; init; } = "";

    public bool Terminated => _children.isEmpty();

    public DirtWordNode? this[char c] => _children.get(c);

    public DirtWordNode AppendChild(char c, bool canTerminate)
    {
        if (_children.get(c) is { } known)
            return known;
        var child = new DirtWordNode { Character = c, CanTerminate = canTerminate, Word = Word + c };
        _children.put(c, child);
        return child;
    }
}
