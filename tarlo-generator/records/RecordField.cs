using Microsoft.CodeAnalysis;

namespace Tarlo.Generator;

/// <summary>One field of a record, and the lines that handle it.</summary>
internal sealed class RecordField
{
    private const string _forms = "global::TarloEngine.FieldForms.";
    private static readonly SymbolDisplayFormat _fullName = SymbolDisplayFormat.FullyQualifiedFormat;

    private readonly IFieldSymbol _field;
    private readonly string _owner;
    private readonly bool _anyClass;
    private readonly string? _form;
    /// <summary>The stream's own name for a plain kind ("Int"), which needs no form.</summary>
    private readonly string? _plain;
    private readonly bool _isCollection;

    public RecordField(IFieldSymbol field, string owner)
    {
        _field = field;
        _owner = owner;
        _anyClass = isMarked(field, "AnyClassAttribute");
        bool isNullable = field.NullableAnnotation == NullableAnnotation.Annotated;
        _plain = isNullable ? null : getPlainKind(field.Type);
        _isCollection = !isNullable && (field.Type is IArrayTypeSymbol || findBase(field.Type, "ArrayList") != null || findBase(field.Type, "ValueTable") != null);
        _form = _plain != null ? "" : getForm(field.Type, field.Name);
    }

    public static bool isMarked(IFieldSymbol field, string mark) => field.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == mark);

    public string name => _field.Name;
    public bool canBeWritten => _form != null;
    public string parameter => typeName + " " + name;
    private string typeName => _field.Type.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(_fullName);
    private string formName => "_" + name + "Form";
    private bool isText => _plain == "UTF";

    public string? formDeclaration => _plain != null ? null : $"private static readonly global::TarloEngine.FieldForm<{typeName}> {formName} = {_form};";

    public string write => isText
        ? $"stream.writeUTF({name} ?? nullText(\"{name}\"));"
        : _plain != null ? $"stream.write{_plain}({name});" : $"{formName}.write(stream, {name}, full);";

    public string read => _plain != null ? $"{name} = stream.read{_plain}();" : $"{name} = {formName}.read(stream, {name}, full);";
    public string copy => _plain != null ? $"{name} = from.{name};" : $"{name} = {formName}.copy(from.{name}, {name});";
    public string equal => _plain != null ? $"{name} == from.{name}" : $"{formName}.same({name}, from.{name})";
    public string release => isText ? $"{name} = \"\";" : $"{name} = default;";
    public string? setEmpty => _isCollection ? $"{name} = {formName}.empty();" : null;

    public string[] dump =>
    [
        "writer.writeTabs();",
        $"writer.sb.Append(\"{name}:\");",
        _plain != null ? $"writer.sb.Append({name});" : $"{formName}.dump(writer, {name});",
        "writer.writeEnter();",
    ];

    private static string? getPlainKind(ITypeSymbol type) => type.SpecialType switch
    {
        SpecialType.System_Int32 => "Int",
        SpecialType.System_Int64 => "Long",
        SpecialType.System_Boolean => "Boolean",
        SpecialType.System_Single => "Float",
        SpecialType.System_Double => "Double",
        SpecialType.System_String => "UTF",
        _ => null,
    };

    /// <summary>The expression that puts a type's form together, or null if it has none.</summary>
    private string? getForm(ITypeSymbol type, string path)
    {
        if (type.IsValueType)
            return type.SpecialType == SpecialType.System_String ? null : getPlainForm(type);
        string? form = getReferenceForm(type, path);
        if (form == null)
            return null;
        return type.NullableAnnotation == NullableAnnotation.Annotated ? $"{_forms}optional({form})" : $"{_forms}required({form}, \"{_owner}\", \"{path}\")";
    }

    private static string? getPlainForm(ITypeSymbol type) => type.SpecialType switch
    {
        SpecialType.System_Int32 => _forms + "ofInt",
        SpecialType.System_Int64 => _forms + "ofLong",
        SpecialType.System_Boolean => _forms + "ofBool",
        SpecialType.System_Single => _forms + "ofFloat",
        SpecialType.System_Double => _forms + "ofDouble",
        _ => null,
    };

    private string? getReferenceForm(ITypeSymbol type, string path)
    {
        string full = type.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(_fullName);
        if (type.SpecialType == SpecialType.System_String)
            return _forms + "ofString";
        if (type is IArrayTypeSymbol array)
            return getForm(array.ElementType, path + "V") is { } element ? $"{_forms}array({element})" : null;
        if (findBase(type, "ArrayList") is { } list)
            return getForm(list.TypeArguments[0], path + "V") is { } element ? $"{_forms}list<{full}, {nameOf(list.TypeArguments[0])}>({element})" : null;
        if (findBase(type, "ValueTable") is { } map)
            return getForm(map.TypeArguments[0], path + "K") is { } key && getForm(map.TypeArguments[1], path + "V") is { } value
                ? $"{_forms}map<{full}, {string.Join(", ", map.TypeArguments.Select(nameOf))}>({key}, {value})"
                : null;
        return findBase(type, "BaseData") != null ? $"{_forms}{(_anyClass ? "anyRecord" : "record")}<{full}>()" : null;
    }

    private static string nameOf(ITypeSymbol type) => type.WithNullableAnnotation(NullableAnnotation.NotAnnotated).ToDisplayString(_fullName);

    private static INamedTypeSymbol? findBase(ITypeSymbol type, string name)
    {
        for (INamedTypeSymbol? at = type as INamedTypeSymbol; at != null; at = at.BaseType)
            if (at.Name == name && at.ContainingNamespace.Name == "TarloEngine")
                return at;
        return null;
    }
}
