namespace TarloSystem;

/// <summary>Draws from a weighted table (key = weight, value = what is drawn) with the caller's seed: equal seeds draw alike.</summary>
public class GRandomWeightTool
{
    private readonly DIntData[] _dintArr;
    private readonly int _weight;

    public GRandomWeightTool(DIntData[] dintArr)
    {
        _dintArr = dintArr;
        _weight = dintArr.Sum(pair => pair.key);
    }

    public int random(ref uint seed)
    {
        if (_weight == 0)
            return 0;
        int left = LGCRandom.random(0, _weight, ref seed);
        foreach (DIntData pair in _dintArr)
        {
            if (left < pair.key)
                return pair.value;
            left -= pair.key;
        }
        return -1;
    }

    /// <summary>Fills the list with the values of different entries.</summary>
    public void randomListNotRepeat(IntList result, int count, ref uint seed)
    {
        result.clear();
        if (count > _dintArr.Length)
        {
            Ctrl.warnLog("randomListNoRepeat len非法");
            count = _dintArr.Length;
        }
        var taken = new bool[_dintArr.Length];
        for (int weight = _weight; count > 0 && weight > 0; count--)
        {
            int index = find(taken, LGCRandom.random(0, weight, ref seed));
            if (index == -1)
            {
                Ctrl.impossible("不该为-1");
                continue;
            }
            taken[index] = true;
            weight -= _dintArr[index].key;
            result.add(_dintArr[index].value);
        }
    }

    private int find(bool[] taken, int left)
    {
        for (int i = 0; i < _dintArr.Length; i++)
        {
            if (taken[i])
                continue;
            if (left < _dintArr[i].key)
                return i;
            left -= _dintArr[i].key;
        }
        return -1;
    }

    public GRandomWeightNotResetLogic createNRLogic()
    {
        var logic = new GRandomWeightNotResetLogic();
        logic.init(this);
        return logic;
    }

    /// <summary>Draws each entry as often as its weight before a new round begins.</summary>
    public class GRandomWeightNotResetLogic
    {
        private GRandomWeightTool _tool = null!;
        private DIntData[] _dintArrL = [];
        private int[] _nums = [];
        private int _weightL;

        public void init(GRandomWeightTool tool)
        {
            _tool = tool;
            _dintArrL = tool._dintArr;
            newRound();
        }

        public void newRound()
        {
            _weightL = _tool._weight;
            _nums = Array.ConvertAll(_dintArrL, pair => pair.key);
        }

        public int random(ref uint seed)
        {
            if (_dintArrL.Length == 0)
                return -1;
            int left = LGCRandom.random(0, _weightL, ref seed);
            for (int i = 0; i < _dintArrL.Length; i++)
            {
                if (_nums[i] <= 0)
                    continue;
                int weight = _dintArrL[i].key;
                if (left >= weight)
                {
                    left -= weight;
                    continue;
                }
                if (--_nums[i] == 0 && (_weightL -= weight) < 1)
                    newRound();
                return _dintArrL[i].value;
            }
            return -1;
        }
    }
}
