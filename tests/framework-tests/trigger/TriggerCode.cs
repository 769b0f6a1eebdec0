/*
 * Builds trigger programs for the tests: call wraps an id and its arguments, trigger wraps calls
 * into an open config row, and toValue turns each argument into the data class of its type.
 */
namespace Tarlo.Tests;

/// <summary>Writes programs down: plain values become literals, an array of calls becomes a block.</summary>
public static class TriggerCode
{
    /// <summary>
    /// A block needs another argument beside it, because a lone TriggerFuncData[] would be taken as
    /// the args array itself and spread out.
    /// </summary>
    public static TriggerFuncData call(int id, params object[] args) => new() { id = id, args = [.. args.Select(toValue)] };

    public static TriggerFuncData print(object text) => call(TriggerFunctionType.Print, text);

    public static TriggerConfigData trigger(int id, int listensTo, params TriggerFuncData[] actions) => new()
    {
        id = id,
        name = "trigger " + id,
        groupType = TriggerGroupType.Guide,
        groupID = 1,
        isOpen = true,
        events = [call(listensTo)],
        actions = actions,
    };

    /// <summary>
    /// The type must match exactly, so 1L stays a long; null matches no case and throws.
    /// </summary>
    private static TriggerObjData toValue(object value) => value switch
    {
        TriggerObjData data => data,
        TriggerFuncData[] block => new TriggerFuncListData { funcList = block },
        bool literal => new TriggerBooleanData { value = literal },
        int literal => new TriggerIntData { value = literal },
        long literal => new TriggerLongData { value = literal },
        float literal => new TriggerFloatData { value = literal },
        string literal => new TriggerStringData { value = literal },
        _ => throw new ArgumentException("no literal: " + value),
    };
}
