namespace TarloEngine;

/// <summary>A class described by its name and methods, for tools that write code.</summary>
public class ILClassInfo(string clsName = "")
{
    public string clsName = clsName;
    public bool isAbstract;
    public SList<ILMethodInfo> methods = new();
    /// <summary>The methods by signature, so that each is held once.</summary>
    public SMap<string, ILMethodInfo> methodKeys = new();

    /// <summary>Adds a method without a result. Arguments come in pairs: type, name.</summary>
    public void addMethod(string name, int visitType, params string[] args) => addMethod(name, "", visitType, true, args);

    public void addMethod(string name, string? returnType, int visitType, bool needBaseCall, params string[] args)
    {
        var method = new ILMethodInfo { name = name, returnType = returnType ?? "", visitType = visitType, needBaseCall = needBaseCall };
        for (int i = 0; i + 1 < args.Length; i += 2)
            method.args.add(new MethodArgInfo(args[i + 1], args[i]));
        toAddMethod(method);
    }

    /// <summary>Adds a method unless one with its signature is there.</summary>
    public void toAddMethod(ILMethodInfo method)
    {
        if (methodKeys.contains(method.getKey()))
            return;
        methods.add(method);
        methodKeys.put(method.getKey(), method);
    }
}
