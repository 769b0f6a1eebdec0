namespace TarloEngine;

/// <summary>What runs each function, by the function's number.</summary>
public class TriggerFuncMaker : ArrayDic<TriggerFuncEntry>;

/// <summary>The built-in functions; the list is generated from <see cref="TriggerMethod"/>.</summary>
public partial class TriggerRegister : TriggerFuncMaker
{
    public TriggerRegister()
    {
        offSet = TriggerFunctionType.off;
        list = new TriggerFuncEntry?[TriggerFunctionType.count - TriggerFunctionType.off];
        registAll();
    }

    partial void registAll();
}
