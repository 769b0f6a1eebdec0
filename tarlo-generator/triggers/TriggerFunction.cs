using Microsoft.CodeAnalysis;

namespace Tarlo.Generator;

/// <summary>One function of the trigger language: a method that runs it, or only its name.</summary>
internal sealed class TriggerFunction
{
    private const int _object = 2;

    private static readonly DiagnosticDescriptor _unknownType = Rules.make("TARLO803", "Type that the trigger language doesn't know", "Trigger functions have no values of type '{0}'");

    private readonly IMethodSymbol? _method;
    private readonly List<string> _arguments = [];

    public readonly int id;
    public readonly string name;
    public readonly int returnKind;
    public readonly Location? location;
    public readonly List<Diagnostic> problems = [];

    public TriggerFunction(IMethodSymbol method, AttributeData mark)
    {
        _method = method;
        id = (int)mark.ConstructorArguments[0].Value!;
        name = method.Name;
        location = method.Locations.FirstOrDefault();
        returnKind = getKind(method.ReturnType);
        if (returnKind == 0)
            report(method.ReturnType, location);
        int read = 0;
        foreach (IParameterSymbol parameter in method.Parameters)
            _arguments.Add(getArgument(parameter, ref read));
    }

    public TriggerFunction(AttributeData mark)
    {
        id = (int)mark.ConstructorArguments[0].Value!;
        name = (string)mark.ConstructorArguments[1].Value!;
        returnKind = (int)mark.ConstructorArguments[2].Value!;
        location = mark.ApplicationSyntaxReference?.GetSyntax().GetLocation();
    }

    public string constant => char.ToUpperInvariant(name[0]) + name.Substring(1);

    /// <summary>The expression that makes the function's entry; null when nothing runs it.</summary>
    public string? entry => _method == null || problems.Count > 0 ? null
        : $"TriggerFuncEntry.create{kindName}(static (executor, func, arg) => {_method.ContainingType.Name}.@{name}({string.Join(", ", _arguments)}))";

    private string kindName => returnKind switch { 1 => "Void", _object => "Object", 3 => "Boolean", 4 => "Int", 5 => "Float", 6 => "Long", _ => "String" };

    /// <summary>The numbers of STriggerObjectType; 0 for a type that can't be answered.</summary>
    private static int getKind(ITypeSymbol type) => type.SpecialType switch
    {
        SpecialType.System_Void => 1,
        SpecialType.System_Object => _object,
        SpecialType.System_Boolean => 3,
        SpecialType.System_Int32 => 4,
        SpecialType.System_Single => 5,
        SpecialType.System_Int64 => 6,
        SpecialType.System_String => 7,
        _ => 0,
    };

    /// <summary>What the method gets: the run itself, or the call's next argument as the parameter's type.</summary>
    private string getArgument(IParameterSymbol parameter, ref int read)
    {
        ITypeSymbol type = parameter.Type;
        string typeName = type.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        if (type.Name == "TriggerArg")
            return "arg";
        if (type.Name.EndsWith("TriggerExecutor", StringComparison.Ordinal))
            return $"({typeName})executor";
        string value = $"(func.args[{read++}], arg)";
        switch (type.SpecialType)
        {
            case SpecialType.System_Int32: return "executor.getInt" + value;
            case SpecialType.System_Single: return "executor.getFloat" + value;
            case SpecialType.System_Int64: return "executor.getLong" + value;
            case SpecialType.System_Object: return "executor.getObj" + value;
            case SpecialType.System_Boolean or SpecialType.System_String: return $"({typeName})executor.getObj{value}";
        }
        switch (typeName.Replace("global::TarloEngine.", ""))
        {
            case "SList<object>": return "executor.getList" + value;
            case "SMap<object, object>": return "executor.getMap" + value;
            case "SSet<object>": return "executor.getSet" + value;
            case "TriggerFuncListData": return $"({typeName})executor.getObj{value}";
        }
        report(type, parameter.Locations.FirstOrDefault());
        return "default";
    }

    private void report(ITypeSymbol type, Location? at) => problems.Add(Diagnostic.Create(_unknownType, at, type.ToDisplayString()));
}
