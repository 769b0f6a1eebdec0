namespace TarloEngine;

/// <summary>Draws from a table in which each value has a weight (key = weight, value = what is drawn).</summary>
public class RandomWeightTool
{
    private readonly DIntData[] _dintArr;
    private readonly int _weight;

    public RandomWeightTool(DIntData[] dintArr)
    {
        _dintArr = dintArr;
        foreach (DIntData data in dintArr)
            _weight += data.key;
    }

    /// <summary>One value by weight; 0 from an empty table.</summary>
    public int random() => random(MathUtils.randomInt);

    /// <param name="draw">Answers a number from 0 up to, not including, the one that it gets.</param>
    public int random(Func<int, int> draw)
    {
        if (_weight == 0)
            return 0;
        int r = draw(_weight);
        foreach (DIntData data in _dintArr)
        {
            if (r < data.key)
                return data.value;
            r -= data.key;
        }
        return 0;
    }

    /// <summary>Fills a list with values of different entries.</summary>
    public void randomListNotRepeat(IntList result, int len) => randomListNotRepeat(result, len, MathUtils.randomInt);

    public void randomListNotRepeat(IntList result, int len, Func<int, int> draw)
    {
        result.clear();
        if (len > _dintArr.Length)
        {
            Ctrl.warnLog("randomListNoRepeat len非法");
            len = _dintArr.Length;
        }
        if (_weight == 0)
            return;
        var used = new bool[_dintArr.Length];
        int weight = _weight;
        for (; len > 0; len--)
        {
            int index = pick(used, draw(weight));
            if (index == -1)
            {
                Ctrl.impossible("不该为-1");
                continue;
            }
            result.add(_dintArr[index].value);
            used[index] = true;
            weight -= _dintArr[index].key;
        }
    }

    private int pick(bool[] used, int r)
    {
        for (int i = 0; i < _dintArr.Length; i++)
        {
            if (used[i])
                continue;
            if (r < _dintArr[i].key)
                return i;
            r -= _dintArr[i].key;
        }
        return -1;
    }

    public RandomWeightNotResetLogic createNRLogic()
    {
        var logic = new RandomWeightNotResetLogic();
        logic.init(this);
        return logic;
    }

    /// <summary>Draws each entry at most as often as its weight before a new round begins.</summary>
    public class RandomWeightNotResetLogic
    {
        private RandomWeightTool _tool = null!;
        private int[] _nums = [];
        private int _weightL;

        public void init(RandomWeightTool tool)
        {
            _tool = tool;
            newRound();
        }

        public void newRound()
        {
            _weightL = _tool._weight;
            _nums = Array.ConvertAll(_tool._dintArr, data => data.key);
        }

        public int random() => random(MathUtils.randomInt);

        public int random(Func<int, int> draw)
        {
            DIntData[] table = _tool._dintArr;
            if (table.Length == 0)
                return -1;
            int r = draw(_weightL);
            for (int i = 0; i < table.Length; i++)
            {
                if (_nums[i] <= 0)
                    continue;
                if (r >= table[i].key)
                {
                    r -= table[i].key;
                    continue;
                }
                if (--_nums[i] == 0 && (_weightL -= table[i].key) < 1)
                    newRound();
                return table[i].value;
            }
            return -1;
        }
    }
}
