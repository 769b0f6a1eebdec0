using System.Text;
using Microsoft.CodeAnalysis;

namespace Tarlo.Generator;

/// <summary>One record class: its fields, what is wrong with it, and the half of it that is generated.</summary>
internal sealed class RecordClass
{
    private static readonly DiagnosticDescriptor _idTaken = Rules.make("TARLO101", "Data id used twice", "Data id {0} of '{1}' belongs to '{2}' already");
    private static readonly DiagnosticDescriptor _noForm = Rules.make("TARLO102", "Field without a binary form", "Field '{0}' of type '{1}' can't be written; mark it [NotStored] or choose another type");
    private static readonly DiagnosticDescriptor _noConstructor = Rules.make("TARLO103", "Record without a parameterless constructor", "'{0}' must have a constructor without parameters");
    private static readonly DiagnosticDescriptor _notPartial = Rules.make("TARLO104", "Record that isn't partial", "'{0}' must be a partial class on BaseData, not inside another class");
    private static readonly DiagnosticDescriptor _wrongOrder = Rules.make("TARLO105", "Writing order that doesn't fit", "The writing order of '{0}' must name each of its fields once");

    private readonly INamedTypeSymbol _type;
    private readonly List<RecordField> _fields = [];
    private readonly RecordField[] _written;
    private readonly bool _hasRecordBase;

    public readonly int id;
    /// <summary>What the id is counted among: the two directions of a connection each have ids of their own.</summary>
    public readonly RecordKind kind;
    public readonly List<Diagnostic> problems = [];

    public RecordClass(INamedTypeSymbol type, AttributeData mark)
    {
        _type = type;
        id = mark.ConstructorArguments[0].Value as int? ?? -1;
        _hasRecordBase = type.BaseType != null && isMarked(type.BaseType);
        kind = derivesFrom(type, "BaseRequest") ? RecordKind.Request : derivesFrom(type, "BaseResponse") ? RecordKind.Response : RecordKind.Data;
        foreach (IFieldSymbol field in getFields(type))
        {
            var found = new RecordField(field, type.Name);
            _fields.Add(found);
            if (!found.canBeWritten)
                report(_noForm, field, field.Name, field.Type.ToDisplayString());
        }
        _written = getWritingOrder(mark);
        if (!Rules.isPartial(type) || type.ContainingType != null || !derivesFrom(type, "BaseData"))
            report(_notPartial, type, type.Name);
        if (!canBeMade && !type.IsAbstract)
            report(_noConstructor, type, type.Name);
    }

    public string fullName => _type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
    public string fileName => _type.ToDisplayString() + ".record.g.cs";
    public bool canBeMade => !_type.IsAbstract && _type.InstanceConstructors.Any(constructor => constructor.Parameters.Length == 0);
    public bool canBeWritten => problems.Count == 0;

    /// <summary>Looks whether the id is still free, and takes it.</summary>
    public void check(TakenIds taken)
    {
        problems.RemoveAll(problem => problem.Id == _idTaken.Id);
        if (id < 1)
            return;
        if (taken.take(id, kind, fullName) is { } other)
            report(_idTaken, _type, id, _type.Name, other.Replace("global::", ""));
    }

    private RecordField[] getWritingOrder(AttributeData mark)
    {
        TypedConstant order = mark.NamedArguments.FirstOrDefault(argument => argument.Key == "order").Value;
        if (order.Kind != TypedConstantKind.Array || order.IsNull)
            return _fields.ToArray();
        string[] names = order.Values.Select(value => value.Value as string ?? "").ToArray();
        if (names.Length == _fields.Count && new HashSet<string>(names).SetEquals(_fields.Select(field => field.name)))
            return names.Select(name => _fields.First(field => field.name == name)).ToArray();
        report(_wrongOrder, _type, _type.Name);
        return _fields.ToArray();
    }

    public string getSource()
    {
        var members = new StringBuilder();
        members.Append($"    public {(_hasRecordBase ? "new " : "")}const int dataID = {id};\n\n");
        foreach (RecordField field in _fields)
            if (field.formDeclaration != null)
                members.Append("    ").Append(field.formDeclaration).Append('\n');
        add(members, "getDataID", "public override int getDataID() => dataID;");
        add(members, "getDataClassName", $"public override string getDataClassName() => \"{_type.Name}\";");
        add(members, "toWriteBytesFull", "protected override void toWriteBytesFull(global::TarloEngine.BytesWriteStream stream)",
            "base.toWriteBytesFull(stream);", "stream.startWriteObj();", "writeOwnFields(stream, true);", "stream.endWriteObj();");
        add(members, "toWriteBytesSimple", "protected override void toWriteBytesSimple(global::TarloEngine.BytesWriteStream stream)",
            "base.toWriteBytesSimple(stream);", "writeOwnFields(stream, false);");
        add(members, "toReadBytesFull", "protected override void toReadBytesFull(global::TarloEngine.BytesReadStream stream)",
            "base.toReadBytesFull(stream);", "stream.startReadObj();", "readOwnFields(stream, true);", "stream.endReadObj();");
        add(members, "toReadBytesSimple", "protected override void toReadBytesSimple(global::TarloEngine.BytesReadStream stream)",
            "base.toReadBytesSimple(stream);", "readOwnFields(stream, false);");
        add(members, "writeOwnFields", "private void writeOwnFields(global::TarloEngine.BytesWriteStream stream, bool full)", _written.Select(field => field.write).ToArray());
        add(members, "readOwnFields", "private void readOwnFields(global::TarloEngine.BytesReadStream stream, bool full)", _written.Select(field => field.read).ToArray());
        string[] other = [$"if (data is not {_type.Name} from)", "    return;"];
        add(members, "toCopy", "protected override void toCopy(global::TarloEngine.BaseData data)",
            ["base.toCopy(data);", .. other, .. _fields.Select(field => field.copy)]);
        add(members, "toShadowCopy", "protected override void toShadowCopy(global::TarloEngine.BaseData data)",
            ["base.toShadowCopy(data);", .. other, .. _fields.Select(field => $"{field.name} = from.{field.name};")]);
        add(members, "toDataEquals", "protected override bool toDataEquals(global::TarloEngine.BaseData data)",
            $"return base.toDataEquals(data) && data is {_type.Name} from{string.Concat(_fields.Select(field => "\n            && " + field.equal))};");
        add(members, "toWriteDataString", "protected override void toWriteDataString(global::TarloEngine.DataWriter writer)",
            ["base.toWriteDataString(writer);", .. _written.SelectMany(field => field.dump)]);
        add(members, "initDefault", "public override void initDefault()",
            ["base.initDefault();", .. _fields.Where(field => field.setEmpty != null).Select(field => field.setEmpty!)]);
        add(members, "toRelease", "protected override void toRelease(global::TarloEngine.DataPool pool)",
            ["base.toRelease(pool);", .. _fields.Select(field => field.release)]);
        if (kind == RecordKind.Request && canBeMade)
            addCreate(members);
        return $$"""
            // <auto-generated/>
            #nullable disable
            #pragma warning disable CS0108 // A request without fields of its own is made as its base is.
            {{(_type.ContainingNamespace.IsGlobalNamespace ? "" : $"namespace {_type.ContainingNamespace.ToDisplayString()};")}}

            partial class {{_type.Name}}
            {
            {{members.ToString().TrimEnd()}}
            }

            """;
    }

    /// <summary>A request is made from its values, those of its base included.</summary>
    private void addCreate(StringBuilder members)
    {
        var fields = new List<RecordField>(_fields);
        for (INamedTypeSymbol? at = _type.BaseType; at != null; at = at.BaseType)
            if (isMarked(at))
                fields.InsertRange(0, getFields(at).Select(field => new RecordField(field, at.Name)));
        add(members, "create", $"public static {_type.Name} create({string.Join(", ", fields.Select(field => field.parameter))})",
            [$"var made = ({_type.Name})global::TarloEngine.BytesControl.createRequest(dataID);", .. fields.Select(field => $"made.{field.name} = {field.name};"), "return made;"]);
    }

    private static bool isMarked(INamedTypeSymbol type) => type.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "DataAttribute");

    private static IEnumerable<IFieldSymbol> getFields(INamedTypeSymbol type) => type.GetMembers().OfType<IFieldSymbol>()
        .Where(field => !field.IsStatic && !field.IsConst && field.DeclaredAccessibility == Accessibility.Public && !RecordField.isMarked(field, "NotStoredAttribute"));

    /// <summary>Adds a member unless the class has written its own.</summary>
    private void add(StringBuilder members, string name, string head, params string[] body)
    {
        if (_type.GetMembers(name).Length > 0)
            return;
        members.Append("\n    ").Append(head).Append('\n');
        if (head.EndsWith(";"))
            return;
        members.Append("    {\n");
        foreach (string line in body)
            members.Append("        ").Append(line).Append('\n');
        members.Append("    }\n");
    }

    private void report(DiagnosticDescriptor descriptor, ISymbol at, params object[] args) =>
        problems.Add(Diagnostic.Create(descriptor, at.Locations.FirstOrDefault(), args));

    private static bool derivesFrom(INamedTypeSymbol type, string name)
    {
        for (INamedTypeSymbol? at = type.BaseType; at != null; at = at.BaseType)
            if (at.ToDisplayString() == "TarloEngine." + name)
                return true;
        return false;
    }
}
