/*
 * Handlers are kept in two levels, by event type and then by index, and dispatch runs those of one
 * type. A second map leads from an index back to its type, so a caller that kept only the index
 * can still remove its handler. Removal both takes the handler out of its map and marks it;
 * dispatch checks the mark, so a handler removed by an earlier one in the same round is skipped.
 */
namespace TarloEngine;

/// <summary>Handlers by event type. Each has an index that is never used again and by which it is removed.</summary>
public class SBaseEventRegister<T>
{
    private readonly IntIntMap _indexToTypeDic = new();
    private readonly IntObjectMap<IntObjectMap<BaseEventAction>> _listenerDic = new();
    private int _index;

    public int addListener(int type, Action func) => addListener(type, new BaseEventAction { func = func });

    public int addListener(int type, Action<T> func) => addListener(type, new BaseEventAction { func2 = func });

    public int addListener(int type, BaseEventAction action)
    {
        if (_listenerDic.get(type) is not { } listeners)
            _listenerDic.put(type, listeners = new IntObjectMap<BaseEventAction>());
        // One count runs across all types, starting at 1: a first handler for type 5 gets 1, the
        // next one, for type 7, gets 2.
        listeners.put(++_index, action);
        _indexToTypeDic.put(_index, type);
        return _index;
    }

    public void removeListener(int type, int index)
    {
        if (_listenerDic.get(type)?.remove(index) is not { } action)
            return;
        action.removed = true;
        _indexToTypeDic.remove(index);
    }

    public void removeListener(int index)
    {
        int type = _indexToTypeDic.get(index);
        // A type of 0 counts as an unknown index, so this way of removal works only for types
        // above 0.
        if (type > 0)
            removeListener(type, index);
    }

    public void removeAllListener()
    {
        foreach (IntObjectMap<BaseEventAction> listeners in _listenerDic)
        {
            // The marks come before the clearing, because a dispatch under way may still reach
            // these handlers.
            foreach (BaseEventAction action in listeners)
                action.removed = true;
            listeners.clear();
        }
    }

    /// <summary>Runs the handlers of a type. They may add and remove handlers; what is removed meanwhile doesn't run.</summary>
    public void dispatch(int type, T data)
    {
        if (_listenerDic.get(type) is not { } listeners)
            return;
        foreach (BaseEventAction action in listeners)
            if (!action.removed)
                action.execute(data);
        (data as IEvt)?.clear();
    }

    /// <summary>One handler, with or without the event's data.</summary>
    public class BaseEventAction
    {
        public Action? func;
        public Action<T>? func2;
        internal bool removed;

        public void execute(T data)
        {
            // An exception is logged and ends here, so the type's remaining handlers still run.
            try
            {
                if (func != null)
                    func();
                else
                    func2?.Invoke(data);
            }
            catch (Exception e)
            {
                Delegate? handler = (Delegate?)func ?? func2;
                Ctrl.errorLog(e.Message + "[" + handler?.Method.DeclaringType?.Name + "." + handler?.Method.Name + "]", e.StackTrace ?? "");
            }
        }
    }
}
