using System.Reflection;

namespace TarloEngine;

/// <summary>Finds the game's pluggable classes in its code modules and creates one of each.</summary>
public static class AssemblyControl
{
    public static Assembly? dataAssembly;
    public static Assembly? mainAssembly;
    public static Assembly? systemAssembly;
    public static Assembly? battleAssembly;
    public static Assembly? pluginAssembly;

    /// <summary>Loads the code modules by name. One that this program doesn't have stays empty.</summary>
    public static void init()
    {
        dataAssembly = load(TarloGlobal.dataAssemblyName);
        mainAssembly = load(TarloGlobal.mainAssemblyName);
        systemAssembly = load(TarloGlobal.systemAssemblyName);
        battleAssembly = load(TarloGlobal.battleAssemblyName);
        pluginAssembly = load(TarloGlobal.pluginAssemblyName);
    }

    /// <summary>Hands over a new object of every class that implements T, in the order of the classes' full names.</summary>
    public static void foreachAssemblyChildClassByInterface<T>(Assembly? assembly, Action<T> func) where T : class =>
        create(assembly, type => typeof(T).IsAssignableFrom(type), func);

    /// <summary>A new object of every class that implements T, or null without a module.</summary>
    public static T[]? getTargetInterfaceType<T>(Assembly? assembly) where T : class
    {
        if (assembly == null)
        {
            Ctrl.throwError("找不到指定工程");
            return null;
        }
        var list = new List<T>();
        foreachAssemblyChildClassByInterface<T>(assembly, list.Add);
        return [.. list];
    }

    /// <summary>Hands over a new object of every class whose direct base is T.</summary>
    public static void foreachAssemblyChildClass<T>(Assembly? assembly, Action<T> func) where T : class =>
        create(assembly, type => type.BaseType == typeof(T), func);

    private static void create<T>(Assembly? assembly, Predicate<Type> wanted, Action<T> func) where T : class
    {
        if (assembly == null)
        {
            Ctrl.throwError("assembly 不能为空");
            return;
        }
        foreach (Type type in assembly.GetTypes().OrderBy(type => type.FullName, StringComparer.Ordinal))
            if (type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && wanted(type))
                func((T)Activator.CreateInstance(type, true)!);
    }

    // .NET loads a module at its first use; a search through the loaded ones would find none of these.
    private static Assembly? load(string name)
    {
        try
        {
            return Assembly.Load(name);
        }
        catch (FileNotFoundException)
        {
            return null;
        }
    }
}
