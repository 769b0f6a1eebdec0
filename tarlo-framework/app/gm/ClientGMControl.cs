namespace TarloEngine;

/// <summary>Commands for developers: a line's first word chooses the command, the rest are its arguments.</summary>
public class ClientGMControl
{
    private readonly SMap<string, Obj> _cmdDic = new();
    private readonly SList<DescribeObj> _describeList = new();

    /// <summary>Gets what commands print: the panel, when there is one.</summary>
    public Action<string>? printFunc;

    public virtual void init()
    {
        if (MainC.nativeUI?.getGMCommandUI() is { } panel)
            printFunc = panel.onPrint;
        registOne(help, "帮助", "help");
    }

    public void registOne(Action<int[]> func, string describe, params string[] cmds) => regist(new Obj { func2 = func }, describe, cmds);

    public void registOne(Action<int[], string[]> func, string describe, params string[] cmds) => regist(new Obj { func = func }, describe, cmds);

    private void regist(Obj obj, string describe, string[] cmds)
    {
        foreach (string cmd in cmds)
            addCmdObj(cmd, obj);
        _describeList.add(new DescribeObj(describe, cmds));
    }

    public void addCmdObj(string cmd, Obj obj)
    {
        if (_cmdDic.contains(cmd))
            Ctrl.throwError("重复的gm指令:" + cmd);
        else
            _cmdDic.put(cmd, obj);
    }

    public bool hasCmd(string? line) => !string.IsNullOrEmpty(line) && line.Split(' ')[0] is { Length: > 0 } cmd && _cmdDic.contains(cmd);

    public void execute(string? line)
    {
        if (TarloSetting.isOfficial)
        {
            showGMError("正式服,依然有gm访问");
            return;
        }
        if (string.IsNullOrEmpty(line))
            return;
        if (!hasCmd(line))
        {
            showGMError("未知命令");
            return;
        }
        string[] words = line.Split(' ');
        string[] texts = words[1..];
        int[] numbers = Array.ConvertAll(texts, text => int.TryParse(text, out int number) ? number : 0);
        if (_cmdDic.get(words[0])!.call(numbers, texts))
            showGMInfo(line + " 执行成功");
        else
            showGMError(line + " 执行失败");
    }

    public void showGMInfo(string text) => printFunc?.Invoke(text);
    public void showGMError(string text) => printFunc?.Invoke("<color=red>" + text + "</color>");

    /// <summary>Lists all commands but this one.</summary>
    public void help(int[] args)
    {
        var lines = new List<string>();
        for (int i = 1; i < _describeList.size(); i++)
        {
            DescribeObj one = _describeList.get(i);
            lines.Add(string.Join(" / ", one.cmds.Select(cmd => "<color=orange>" + cmd + "</color>")) + " : " + one.describe);
        }
        showGMInfo(string.Join("\n", lines));
    }

    /// <summary>What a command runs, with or without its arguments as text.</summary>
    public class Obj
    {
        public Action<int[], string[]>? func;
        public Action<int[]>? func2;

        /// <summary>False if there is nothing to run or it failed.</summary>
        public bool call(int[] numbers, string[] texts)
        {
            try
            {
                if (func != null)
                    func(numbers, texts);
                else if (func2 != null)
                    func2(numbers);
                else
                    return false;
                return true;
            }
            catch (Exception e)
            {
                Ctrl.errorLog(e);
                return false;
            }
        }
    }

    public record DescribeObj(string describe, string[] cmds);
}
