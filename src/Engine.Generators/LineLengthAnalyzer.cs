using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Morvane.Engine.Generators;

/// <summary>Holds the code to the max_line_length of .editorconfig. A text may run on: broken, nobody finds it by searching.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LineLengthAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor tooLong = new(
        "LINE001", "Line is too long", "This line has {0} columns, and {1} are allowed", "Layout", DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(tooLong);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxTreeAction(Measure);
    }

    private static void Measure(SyntaxTreeAnalysisContext context)
    {
        AnalyzerConfigOptions options = context.Options.AnalyzerConfigOptionsProvider.GetOptions(context.Tree);
        if (!options.TryGetValue("max_line_length", out string? setting) || !int.TryParse(setting, out int longest))
            return;

        foreach (TextLine line in context.Tree.GetText(context.CancellationToken).Lines)
        {
            if (line.End - line.Start <= longest || IsText(context.Tree, line.Start + longest))
                continue;

            Location place = Location.Create(context.Tree, TextSpan.FromBounds(line.Start + longest, line.End));
            context.ReportDiagnostic(Diagnostic.Create(tooLong, place, line.End - line.Start, longest));
        }
    }

    private static bool IsText(SyntaxTree tree, int position)
    {
        SyntaxToken token = tree.GetRoot().FindToken(position);
        return token.Parent is { } holder && token.Span.Contains(position)
            && (holder.IsKind(SyntaxKind.StringLiteralExpression)
                || holder.FirstAncestorOrSelf<InterpolatedStringExpressionSyntax>() is not null);
    }
}
