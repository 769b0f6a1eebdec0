namespace TarloEngine;

/// <summary>The functions that programs can call: their names, the kinds of their results, and what runs them.</summary>
public partial class TriggerControl
{
    private readonly int[] _funcReturnTypeDic = new int[CommonSetting.triggerFunctionMax];
    private readonly string?[] _funcNameDic = new string?[CommonSetting.triggerFunctionMax];
    private readonly TriggerFuncMaker _funcMaker = new();

    public virtual void init()
    {
        registReturnType();
        addFuncMaker(new TriggerRegister());
    }

    protected virtual void registReturnType() => registAll();

    partial void registAll();

    protected void regist(int id, string name, int returnType)
    {
        _funcNameDic[id] = name;
        _funcReturnTypeDic[id] = returnType;
    }

    /// <summary>Adds functions, or puts others in the place of known ones.</summary>
    public void addFuncMaker(TriggerFuncMaker maker) => _funcMaker.addDic(maker);

    /// <summary>One of <see cref="STriggerObjectType"/> or <see cref="TriggerObjectType"/>; 0 for an unknown function.</summary>
    public int getFuncReturnType(int id) => _funcReturnTypeDic[id];

    public string? getFuncName(int id) => _funcNameDic[id];

    public TriggerFuncMaker getFuncMaker() => _funcMaker;
}
