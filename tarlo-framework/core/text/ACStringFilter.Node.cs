namespace TarloEngine;

public partial class ACStringFilter
{
    private const int _optimizeSize = 8;

    /// <summary>The index of the node with a character in a sorted array, or the complement of where it would stand.</summary>
    public static int binarySearch(Node[] nodes, char c)
    {
        int low = 0, high = nodes.Length - 1;
        while (low <= high)
        {
            int middle = (low + high) >> 1;
            if (nodes[middle].c == c)
                return middle;
            if (nodes[middle].c < c)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return ~low;
    }

    /// <summary>A character of the listed words, with those that follow it. Few children lie in an array, a single one alone.</summary>
    public class Node(char c, int level)
    {
        private CharObjectMap<Node>? _childrenDic;
        private Node[]? _childrenArr;
        private Node? _child;

        public readonly char c = c;
        /// <summary>How many characters of the word end here.</summary>
        public readonly int level = level;
        public bool isTerminal;
        /// <summary>A word of Latin letters ends here, and only the whole word counts.</summary>
        public bool isAllLatin;

        public void clear()
        {
            _childrenDic = null;
            _childrenArr = null;
            _child = null;
        }

        public Node? getChild(char c)
        {
            if (_child != null)
                return _child.c == c ? _child : null;
            if (_childrenArr != null)
                return binarySearch(_childrenArr, c) is var index and >= 0 ? _childrenArr[index] : null;
            return _childrenDic?.get(c);
        }

        internal Node sureChild(char c)
        {
            _childrenDic ??= new CharObjectMap<Node>();
            if (_childrenDic.get(c) is { } known)
                return known;
            var child = new Node(c, level + 1);
            _childrenDic.put(c, child);
            return child;
        }

        /// <summary>Brings this and all below into their smallest form; no word can be added any more.</summary>
        internal void optimize()
        {
            if (_childrenDic == null)
                return;
            foreach (Node child in _childrenDic)
                child.optimize();
            if (_childrenDic.size() > _optimizeSize)
                return;
            Node[] children = _childrenDic.getValueArr();
            _childrenDic = null;
            if (children.Length == 1)
                _child = children[0];
            else
                _childrenArr = [.. children.OrderBy(child => child.c)];
        }
    }
}
