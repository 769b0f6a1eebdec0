using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tarlo.Generator;

/// <summary>
/// From the row classes of the game tables ([Table] and [SingleRow]): their reading and writing, their static accessors,
/// the tables' ids, and the reader of the whole configuration.
/// </summary>
[Generator]
public sealed class TableGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var tables = find(context, "TarloData.TableAttribute").Combine(find(context, "TarloData.SingleRowAttribute"));
        context.RegisterSourceOutput(tables, (output, found) => write(output, found.Left.AddRange(found.Right)));
    }

    private static IncrementalValueProvider<ImmutableArray<TableClass>> find(IncrementalGeneratorInitializationContext context, string mark) =>
        context.SyntaxProvider.ForAttributeWithMetadataName(mark, (node, _) => node is ClassDeclarationSyntax,
            (found, _) => new TableClass((INamedTypeSymbol)found.TargetSymbol, found.Attributes[0])).Collect();

    private static void write(SourceProductionContext output, ImmutableArray<TableClass> tables)
    {
        if (tables.IsEmpty)
            return;
        foreach (TableClass table in tables)
        {
            foreach (Diagnostic problem in table.problems)
                output.ReportDiagnostic(problem);
            output.AddSource(table.className + ".table.g.cs", table.getSource());
            if (table.isSingleRow)
                output.AddSource(table.staticName + ".g.cs", table.getStaticSource());
        }
        TableClass[] sorted = tables.OrderBy(table => table.id).ToArray();
        foreach (var pair in sorted.Skip(1).Zip(sorted, (second, first) => (first, second)))
            if (pair.first.id == pair.second.id)
                output.ReportDiagnostic(pair.second.makeIdProblem(pair.first));
        output.AddSource("GConfigType.g.cs", ConfigReaderTemplate.getTypeSource(sorted));
        output.AddSource("GConfigReadData.g.cs", ConfigReaderTemplate.getReaderSource(sorted));
    }
}
