namespace TarloEngine;

/// <summary>A method described by its signature.</summary>
public class ILMethodInfo
{
    private string? _key;

    public string name = "";
    /// <summary>Empty for a method without a result.</summary>
    public string returnType = "";
    public int visitType = VisitType.Public;
    public bool isAbstract;
    /// <summary>What overrides it is to call it.</summary>
    public bool needBaseCall = true;
    public SList<MethodArgInfo> args = new();

    /// <summary>Name and types of the arguments, "send,int,string".</summary>
    public string getKey() => _key ??= string.Join(',', args.Select(arg => arg.type).Prepend(name));

    /// <summary>A copy that shares the list of arguments.</summary>
    public ILMethodInfo clone() => (ILMethodInfo)MemberwiseClone();
}

/// <summary>An argument of a method.</summary>
public class MethodArgInfo
{
    public string name = "";
    public string type = "";
    /// <summary>Empty when there is none.</summary>
    public string defaultValue = "";
    /// <summary>Takes any number of values.</summary>
    public bool autoLength;
    public bool isIn;
    public bool isRef;
    public bool isOut;

    public MethodArgInfo() { }
    public MethodArgInfo(string name, string type) => (this.name, this.type) = (name, type);
    public MethodArgInfo(string name, string type, bool autoLength) : this(name, type) => this.autoLength = autoLength;
    public MethodArgInfo(string name, string type, string defaultValue) : this(name, type) => this.defaultValue = defaultValue;
}
