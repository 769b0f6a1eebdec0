using System.Reflection;
using System.Reflection.Emit;
using TarloData;
using Tarlo.Packer.Tables;

namespace Tarlo.Packer.Checks;

/// <summary>A column that looks as if it did something, and that no code reads: whoever changes it waits for nothing.</summary>
public sealed class UnreadColumns : IContentCheck
{
    private const BindingFlags _all = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> _codes = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    public void run(ContentTree content, List<Problem> problems)
    {
        HashSet<(Type, string)> read = findFieldsRead();
        foreach (TableSchema table in TableSchema.all)
        {
            Type holder = holderOf(table);
            foreach (FieldInfo field in table.fields.Skip(table.isSingleRow ? 0 : 1).Where(field => !field.IsDefined(typeof(UnreadAttribute))))
                if (!read.Contains((holder, field.Name)) && !read.Contains((holder, field.Name + "T")))
                    problems.Add(new Problem($"content/tables/{table.name}.csv", 1, $"no code reads {field.Name}: mark it [Unread] in {table.type.Name}, and take it out here"));
        }
    }

    /// <summary>The class that code reads a table's values from. Those of a single row are static: GConstant has what GConstantReadData brings.</summary>
    private static Type holderOf(TableSchema table) =>
        table.isSingleRow ? table.type.Assembly.GetType(table.type.FullName![..^"ReadData".Length])! : table.type;

    /// <summary>The fields that the game's code reads, apart from writing them into a file.</summary>
    private static HashSet<(Type, string)> findFieldsRead()
    {
        Assembly game = typeof(TarloGame.GGameApp).Assembly;
        return game.GetReferencedAssemblies().Where(name => name.Name!.StartsWith("tarlo-", StringComparison.Ordinal)).Select(Assembly.Load).Append(game)
            .SelectMany(assembly => assembly.GetTypes()).SelectMany(type => type.GetMembers(_all)).OfType<MethodBase>()
            .Where(method => method.Name != "toWriteBytesSimple")
            .SelectMany(fieldsReadBy).Select(field => (field.DeclaringType!, field.Name)).ToHashSet();
    }

    private static IEnumerable<FieldInfo> fieldsReadBy(MethodBase method)
    {
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int i = 0; i < body.Length;)
        {
            OpCode code = body[i] == 0xFE ? _codes[(short)(0xFE00 | body[i + 1])] : _codes[body[i]];
            i += code.Size;
            if (code == OpCodes.Ldfld || code == OpCodes.Ldflda || code == OpCodes.Ldsfld)
                yield return method.Module.ResolveField(BitConverter.ToInt32(body, i), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;
            i += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, i),
                _ => 4,
            };
        }
    }
}
