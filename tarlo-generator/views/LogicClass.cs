using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Tarlo.Generator.Views;

/// <summary>A written half of a component's logic: a partial class "…Logic" that leaves its base to the generated half.</summary>
internal readonly struct LogicClass(string name, string path, TextSpan span, LinePositionSpan lines)
{
    private const string _ending = "Logic";

    public readonly string name = name;

    /// <summary>The component that it belongs to.</summary>
    public string view => name.Substring(0, name.Length - _ending.Length);

    public Location place => Location.Create(path, span, lines);

    public static bool isOne(SyntaxNode node) => node is ClassDeclarationSyntax { BaseList: null, Parent: BaseNamespaceDeclarationSyntax } type
        && type.Identifier.ValueText.EndsWith(_ending) && type.Modifiers.Any(SyntaxKind.PartialKeyword) && !type.Modifiers.Any(SyntaxKind.StaticKeyword);

    /// <summary>Null when another file gives the class its base.</summary>
    public static LogicClass? read(GeneratorSyntaxContext found)
    {
        SyntaxToken name = ((ClassDeclarationSyntax)found.Node).Identifier;
        return found.SemanticModel.GetDeclaredSymbol(found.Node) is INamedTypeSymbol { BaseType.SpecialType: SpecialType.System_Object }
            ? new LogicClass(name.ValueText, name.SyntaxTree!.FilePath, name.Span, name.GetLocation().GetLineSpan().Span)
            : null;
    }
}
