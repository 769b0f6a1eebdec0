using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tarlo.Generator;

/// <summary>What the generators ask of the classes that they complete. Whoever breaks a rule gets an error of the compiler.</summary>
internal static class Rules
{
    public static DiagnosticDescriptor make(string id, string title, string text) => new(id, title, text, "Tarlo", DiagnosticSeverity.Error, true);

    public static bool isPartial(INamedTypeSymbol type) => type.DeclaringSyntaxReferences
        .Select(reference => reference.GetSyntax()).OfType<TypeDeclarationSyntax>()
        .Any(syntax => syntax.Modifiers.Any(modifier => modifier.Text == "partial"));
}
