/*
 * Generates the other half of each request class marked with the get or post attribute. Initialize
 * finds the classes, Write composes the text of one, Forms supplies its static Request overloads
 * and Default the arguments with which the empty constructor calls a real one. The output joins
 * the class as a partial in Kiv.Protocol, so a request has to be partial and live in that
 * namespace.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Kiv.Protocol.Generator;

/// <summary>
/// Writes the short way to send a request from its constructors: <c>StockFireRequestPacket(long uniquePlayerId)</c> gets
/// <c>StockFireRequestPacket.Request(uniquePlayerId, onSuccess, onError)</c>, and the empty constructor that reading one needs.
/// </summary>
[Generator]
public sealed class RequestGenerator : IIncrementalGenerator
{
    /// <summary>
    /// Full names, because the generated text has no usings, and the question mark of nullable
    /// references, because it is compiled with nullable enabled.
    /// </summary>
    static readonly SymbolDisplayFormat TypeName = SymbolDisplayFormat.FullyQualifiedFormat
        .AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The lookup takes one attribute name at a time. A request should bear only one of the
        // two, as both passes would add a source of the same name.
        foreach (var attribute in new[] { "Kiv.Protocol.ApiGetAttribute", "Kiv.Protocol.ApiPostAttribute" })
        {
            // Symbols are turned into strings here; these compare by value, so an unchanged
            // request isn't written again.
            var requests = context.SyntaxProvider.ForAttributeWithMetadataName(
                attribute, (_, _) => true, (found, _) => (found.TargetSymbol.Name, Text: Write((INamedTypeSymbol)found.TargetSymbol)));
            context.RegisterSourceOutput(requests.Where(request => request.Text != ""), (output, request) =>
                output.AddSource($"{request.Name}.g.cs", SourceText.From(request.Text, Encoding.UTF8)));
        }
    }

    static string Write(INamedTypeSymbol request)
    {
        // An implicit empty constructor is among them and is filtered out. Without any other there
        // is nothing to add. A request that has others must not declare an empty one, or it would
        // exist twice.
        var constructors = request.InstanceConstructors.Where(constructor => constructor.Parameters.Length > 0).ToList();
        if (constructors.Count == 0)
            return "";

        // Of equally long constructors the first declared wins, since the sort is stable.
        var longest = constructors.OrderByDescending(constructor => constructor.Parameters.Length).First();
        // Who writes a way to send it by hand means it to be the only one.
        var forms = request.GetMembers("Request").Length > 0 ? [] : constructors.SelectMany(constructor => Forms(request, constructor));
        return $$"""
            #nullable enable
            namespace Kiv.Protocol;

            partial class {{request.Name}}
            {
                public {{request.Name}}() : this({{string.Join(", ", longest.Parameters.Select(Default))}})
                {
                }
            {{string.Concat(forms)}}}

            """;
    }

    /// <summary>What the constructor lets a caller leave out may be left out here too, before the callbacks.</summary>
    static IEnumerable<string> Forms(INamedTypeSymbol request, IMethodSymbol constructor)
    {
        var required = constructor.Parameters.Count(parameter => !parameter.HasExplicitDefaultValue);
        // Relies on the direct base class being generic with the response as its second type
        // argument.
        var response = request.BaseType!.TypeArguments[1].ToDisplayString(TypeName);
        // Starts at one parameter even if all are optional, as the text puts a comma after them. A
        // constructor (long id, int page = 1) yields two overloads: id alone, and id with page.
        for (var count = Math.Max(required, 1); count <= constructor.Parameters.Length; count++)
        {
            var said = constructor.Parameters.Take(count).ToList();
            yield return $$"""

                    public static global::System.IDisposable Request(
                        {{string.Join(", ", said.Select(parameter => $"{Type(parameter)} {parameter.Name}"))}},
                        global::System.Action<{{response}}>? onSuccess = null, global::System.Action<ApiRequestError>? onError = null) =>
                        new {{request.Name}}({{string.Join(", ", said.Select(parameter => parameter.Name))}}).Request(onSuccess, onError);

                """;
        }
    }

    // A number that may be missing is left out, not null.
    static string Type(IParameterSymbol parameter) =>
        (parameter.Type is INamedTypeSymbol { OriginalDefinition.SpecialType: SpecialType.System_Nullable_T } nullable
            ? nullable.TypeArguments[0]
            : parameter.Type).ToDisplayString(TypeName);

    /// <summary>
    /// The cast gives each argument its exact type, so the call finds the longest constructor. An
    /// enum's default arrives as a bare number, and the inner brackets keep a negative one from
    /// being read as a subtraction. Without a default, a long becomes default(long) and a list a
    /// new empty one, so other reference types need an empty constructor too.
    /// </summary>
    static string Default(IParameterSymbol parameter)
    {
        var type = parameter.Type.ToDisplayString(TypeName);
        return parameter.HasExplicitDefaultValue
                ? $"({type})({SymbolDisplay.FormatPrimitive(parameter.ExplicitDefaultValue!, true, false) ?? "null"})"
            : parameter.Type.SpecialType == SpecialType.System_String ? "\"\""
            : parameter.Type.IsReferenceType ? $"new {type}()"
            : $"default({type})";
    }
}
