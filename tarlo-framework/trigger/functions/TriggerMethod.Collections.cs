/*
 * Gives trigger programs their list, map and set functions, nearly all of them a single call on
 * the SList, SMap or SSet that comes in as an argument. A program gets a container from
 * createList, createMap or createSet and hands that same object to later calls, which change it in
 * place. No state is kept here between calls. asList, asMap and asSet answer their own argument as
 * a plain object and let null through.
 */
namespace TarloEngine;

internal static partial class TriggerMethod
{
    // ---- lists ----

    [TriggerFunction(82)] internal static object? asList(SList<object?>? obj) => obj;
    [TriggerFunction(83)] internal static object createList() => new SList<object?>();
    [TriggerFunction(84)] internal static int getListSize(SList<object?> list) => list.size();
    [TriggerFunction(85)] internal static void listAdd(SList<object?> list, object? value) => list.add(value);
    [TriggerFunction(87)] internal static bool listRemoveObj(SList<object?> list, object? value) => list.removeObj(value);
    [TriggerFunction(88)] internal static void listClear(SList<object?> list) => list.clear();
    [TriggerFunction(89)] internal static int listIndexOf(SList<object?> list, object? value) => list.indexOf(value);
    [TriggerFunction(90)] internal static bool listContains(SList<object?> list, object? value) => list.contains(value);
    [TriggerFunction(92)] internal static bool listIsEmpty(SList<object?> list) => list.isEmpty();

    /// <summary>
    /// With three elements, index 2 goes on to the list and index 3 throws here. A negative index,
    /// or any index on an empty list, isn't stopped by this check and is left to the list's own
    /// remove.
    /// </summary>
    [TriggerFunction(86)]
    internal static void listRemove(SList<object?> list, int index)
    {
        // The list itself checks only against its capacity.
        if (index >= list.size() && !list.isEmpty())
            throw new ArgumentOutOfRangeException(nameof(index));
        list.remove(index);
    }

    // ---- maps ----

    [TriggerFunction(93)] internal static object? asMap(SMap<object, object?>? obj) => obj;
    [TriggerFunction(94)] internal static object createMap() => new SMap<object, object?>();
    [TriggerFunction(95)] internal static int getMapSize(SMap<object, object?> map) => map.size();
    /// <summary>
    /// The ! only quiets the compiler: a null key reaches the map as it is, here and in the other
    /// map and set functions.
    /// </summary>
    [TriggerFunction(96)] internal static void mapPut(SMap<object, object?> map, object? key, object? value) => map.put(key!, value);
    /// <summary>Whether the map had a value for the key.</summary>
    [TriggerFunction(97)] internal static bool mapRemove(SMap<object, object?> map, object? key) => map.remove(key!) != null;
    [TriggerFunction(98)] internal static void mapClear(SMap<object, object?> map) => map.clear();
    [TriggerFunction(99)] internal static bool mapContains(SMap<object, object?> map, object? key) => map.contains(key!);
    [TriggerFunction(100)] internal static bool mapIsEmpty(SMap<object, object?> map) => map.isEmpty();

    // ---- sets ----

    [TriggerFunction(101)] internal static object? asSet(SSet<object>? obj) => obj;
    [TriggerFunction(102)] internal static object createSet() => new SSet<object>();
    [TriggerFunction(103)] internal static int getSetSize(SSet<object> set) => set.size();
    /// <summary>
    /// Answers nothing, so a program that must know whether the key is new has to ask setContains
    /// before.
    /// </summary>
    [TriggerFunction(104)] internal static void setAdd(SSet<object> set, object? key) => set.add(key!);
    [TriggerFunction(105)] internal static bool setRemove(SSet<object> set, object? key) => set.remove(key!);
    [TriggerFunction(106)] internal static void setClear(SSet<object> set) => set.clear();
    [TriggerFunction(107)] internal static bool setContains(SSet<object> set, object? key) => set.contains(key!);
    [TriggerFunction(108)] internal static bool setIsEmpty(SSet<object> set) => set.isEmpty();
}
