/*
 * Evaluates the arguments of conditions, actions and event calls during a run. A typed getter
 * takes a literal as it is and sends a call through the matching FuncValue method, whose guard
 * catches exceptions, to a virtual toGet method and from there to the delegate in the function
 * table. And and Or come back to getBoolean for their own args, so calls can nest. getObj serves
 * where the kind isn't known beforehand, and picks the typed way by the function's registered
 * return type.
 */
namespace TarloEngine;

// What the values in a program amount to. What fails is reported, and reads as the kind's default.
public partial class TriggerExecutor
{
    // ---- of one kind: a literal of that kind or a call that answers it; nothing is converted ----

    public bool getBoolean(TriggerObjData value, TriggerArg arg) => value switch
    {
        TriggerBooleanData literal => literal.value,
        TriggerFuncData func => getBooleanFuncValue(func, arg),
        _ => refuse("boolean", value, false),
    };

    /// <summary>
    /// The 0 for a failed value has effects in the actions: a ForLoop makes no pass, and a Wait
    /// never ends.
    /// </summary>
    public int getInt(TriggerObjData value, TriggerArg arg) => value switch
    {
        TriggerIntData literal => literal.value,
        TriggerFuncData func => getIntFuncValue(func, arg),
        _ => refuse("int", value, 0),
    };

    /// <summary>
    /// An int literal 2 is refused here and reads as 0f, not as 2f.
    /// </summary>
    public float getFloat(TriggerObjData value, TriggerArg arg) => value switch
    {
        TriggerFloatData literal => literal.value,
        TriggerFuncData func => getFloatFuncValue(func, arg),
        _ => refuse("float", value, 0f),
    };

    public long getLong(TriggerObjData value, TriggerArg arg) => value switch
    {
        TriggerLongData literal => literal.value,
        TriggerFuncData func => getLongFuncValue(func, arg),
        _ => refuse("long", value, 0L),
    };

    /// <summary>
    /// Failure gives an empty string, but a null that the called function itself returns is passed
    /// on, so callers must still expect null.
    /// </summary>
    public string? getString(TriggerObjData value, TriggerArg arg) => value switch
    {
        TriggerStringData literal => literal.value,
        TriggerFuncData func => getStringFuncValue(func, arg),
        _ => refuse("String", value, ""),
    };

    /// <summary>
    /// Returns the default instead of throwing, so that it can stand as an arm of the switches
    /// above and the caller goes on.
    /// </summary>
    private T refuse<T>(string kind, TriggerObjData value, T none)
    {
        throwError("不支持的数据类型," + kind, value.getDataClassName());
        return none;
    }

    // ---- of any kind ----

    public object? getObj(TriggerObjData value, TriggerArg arg)
    {
        // The typed calls have their own guard; this try is for what lies outside it, such as the
        // lookup of the return type.
        try
        {
            // Values are boxed in their own type, which matters to checkEventMatch: an event's int
            // 5 doesn't equal a long literal 5. Other data, such as a function list, reads as null
            // without a report.
            return value switch
            {
                TriggerBooleanData literal => literal.value,
                TriggerIntData literal => literal.value,
                TriggerLongData literal => literal.value,
                TriggerFloatData literal => literal.value,
                TriggerStringData literal => literal.value,
                TriggerFuncData func => getFuncValue(func, arg),
                _ => null,
            };
        }
        catch (Exception e)
        {
            throwError("getObj出错", e);
            return null;
        }
    }

    /// <summary>
    /// Null passes the cast, but a value of another type throws here, outside getObj's try, so the
    /// caller has to catch it. ForeachList relies on doAsyncActionFunc for that.
    /// </summary>
    public SList<object?>? getList(TriggerObjData value, TriggerArg arg) => (SList<object?>?)getObj(value, arg);
    public SMap<object, object?>? getMap(TriggerObjData value, TriggerArg arg) => (SMap<object, object?>?)getObj(value, arg);
    public SSet<object>? getSet(TriggerObjData value, TriggerArg arg) => (SSet<object>?)getObj(value, arg);

    public object? getFuncValue(TriggerFuncData func, TriggerArg arg) => toGetFuncValue(func, arg);

    protected virtual object? toGetFuncValue(TriggerFuncData func, TriggerArg arg)
    {
        // Going by the registered type gives a failed call its kind's default: a failing int
        // function reads as a boxed 0, not as null.
        switch (_functions.getFuncReturnType(func.id))
        {
            case 0:
                throwError("未注册trigger方法的返回值", func.id);
                return null;
            // The function isn't run at all; a void one only has an effect as an action.
            case STriggerObjectType.Void: return null;
            case STriggerObjectType.Boolean: return getBooleanFuncValue(func, arg);
            case STriggerObjectType.Int: return getIntFuncValue(func, arg);
            case STriggerObjectType.Float: return getFloatFuncValue(func, arg);
            case STriggerObjectType.Long: return getLongFuncValue(func, arg);
            case STriggerObjectType.String: return getStringFuncValue(func, arg);
            // Every other return type is read through objectFunc, so its failure reads as null.
            default: return getObjectFuncValue(func, arg);
        }
    }

    // ---- calls ----

    public bool getBooleanFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetBooleanFuncValue(func, arg), func, arg, false, "getBooleanFuncValue出错");

    /// <summary>
    /// The lambda is static and captures nothing; it gets the executor as own, and the virtual call
    /// through it reaches a subclass's override.
    /// </summary>
    public int getIntFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetIntFuncValue(func, arg), func, arg, 0, "getIntFuncValue出错");

    public float getFloatFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetFloatFuncValue(func, arg), func, arg, 0f, "getFloatFuncValue出错");

    public long getLongFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetLongFuncValue(func, arg), func, arg, 0L, "getLongFuncValue出错");

    public string? getStringFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetStringFuncValue(func, arg), func, arg, "", "getStringFuncValue出错");

    public object? getObjectFuncValue(TriggerFuncData func, TriggerArg arg) =>
        guard(static (own, func, arg) => own.toGetObjectFuncValue(func, arg), func, arg, null, "getObjectFuncValue出错");

    /// <summary>
    /// Each nested call has its own guard, so a failure costs only the innermost value: if the
    /// first call in an Or throws, it reads as false and the second is still evaluated.
    /// </summary>
    private T guard<T>(TriggerCall<T> get, TriggerFuncData func, TriggerArg arg, T none, string failure)
    {
        try
        {
            return get(this, func, arg);
        }
        catch (Exception e)
        {
            throwError(failure, e);
            return none;
        }
    }

    /// <summary>
    /// The args arrive unevaluated, so &amp;&amp; and || decide what runs: if the first arg of And2
    /// is false, the other two calls don't run, nor do their side effects.
    /// </summary>
    protected virtual bool toGetBooleanFuncValue(TriggerFuncData func, TriggerArg arg) => func.id switch
    {
        TriggerFunctionType.And => getBoolean(func.args[0], arg) && getBoolean(func.args[1], arg),
        TriggerFunctionType.And2 => getBoolean(func.args[0], arg) && getBoolean(func.args[1], arg) && getBoolean(func.args[2], arg),
        TriggerFunctionType.Or => getBoolean(func.args[0], arg) || getBoolean(func.args[1], arg),
        TriggerFunctionType.Or2 => getBoolean(func.args[0], arg) || getBoolean(func.args[1], arg) || getBoolean(func.args[2], arg),
        _ => call(getEntry(func)?.boolFunc, func, arg, false, "Boolean"),
    };

    /// <summary>
    /// A missing entry and an entry without intFunc both arrive as null. A function that has only a
    /// floatFunc is therefore reported and reads as 0.
    /// </summary>
    protected virtual int toGetIntFuncValue(TriggerFuncData func, TriggerArg arg) => call(getEntry(func)?.intFunc, func, arg, 0, "Int");
    protected virtual float toGetFloatFuncValue(TriggerFuncData func, TriggerArg arg) => call(getEntry(func)?.floatFunc, func, arg, 0f, "Float");
    protected virtual long toGetLongFuncValue(TriggerFuncData func, TriggerArg arg) => call(getEntry(func)?.longFunc, func, arg, 0L, "Long");
    protected virtual string? toGetStringFuncValue(TriggerFuncData func, TriggerArg arg) => call(getEntry(func)?.stringFunc, func, arg, "", "String");
    /// <summary>
    /// A null can be the function's own result or the default; only the report tells them apart.
    /// </summary>
    protected virtual object? toGetObjectFuncValue(TriggerFuncData func, TriggerArg arg) => call(getEntry(func)?.objectFunc, func, arg, null, "Object");

    private TriggerFuncEntry? getEntry(TriggerFuncData func) => _functions.getFuncMaker().get(func.id);

    /// <summary>
    /// Catches nothing: what the delegate throws goes up to guard, so values should be read through
    /// the FuncValue methods rather than the toGet ones.
    /// </summary>
    private T call<T>(TriggerCall<T>? entry, TriggerFuncData func, TriggerArg arg, T none, string kind)
    {
        if (entry != null)
            return entry(this, func, arg);
        throwError("未找到的方法类型," + kind, func.id);
        return none;
    }
}
