namespace TarloEngine;

/// <summary>The functions that programs can call: their names, the kinds of their results, and what runs them.</summary>
public partial class TriggerControl
{
    private readonly int[] funcReturnTypeDic = new int[CommonSetting.triggerFunctionMax];
    private readonly string?[] funcNameDic = new string?[CommonSetting.triggerFunctionMax];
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
        funcNameDic[id] = name;
        funcReturnTypeDic[id] = returnType;
    }

    /// <summary>Adds functions, or puts others in the place of known ones.</summary>
    public void addFuncMaker(TriggerFuncMaker maker) => _funcMaker.addDic(maker);

    /// <summary>One of <see cref="STriggerObjectType"/> or <see cref="TriggerObjectType"/>; 0 for an unknown function.</summary>
    public int getFuncReturnType(int id) => funcReturnTypeDic[id];

    public string? getFuncName(int id) => funcNameDic[id];

    public TriggerFuncMaker getFuncMaker() => _funcMaker;
}
