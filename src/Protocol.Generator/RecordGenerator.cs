using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Kiv.Protocol.Generator;

/// <summary>
/// Writes the rest of every record of an answer from its wire members. For <c>[Wire(1)] public TeamInfoResponseEntity teamInfo;</c>
/// that is the view <c>TeamInfo</c>, unless the record has one of its own, and the conversion of what lies inside.
/// </summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var members = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Kiv.Protocol.WireAttribute", (_, _) => true, (found, _) => Describe((IFieldSymbol)found.TargetSymbol));
        context.RegisterSourceOutput(members.Collect(), (output, all) =>
        {
            foreach (var record in all.Where(member => member.Record != "").GroupBy(member => member.Record))
                output.AddSource($"{record.Key}.g.cs", SourceText.From(Write(record.Key, [.. record]), Encoding.UTF8));
        });
    }

    // Only texts: the compiler then knows by itself when there is nothing new to write.
    static (string Record, string View, string Conversion) Describe(IFieldSymbol field)
    {
        var record = field.ContainingType;
        if (!IsRecord(record))
            return ("", "", "");

        var name = char.ToUpperInvariant(field.Name[0]) + field.Name.Substring(1);
        var type = field.Type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        return (
            record.Name,
            HasMember(record, name) ? "" : $"    public {type} {name} => this.{field.Name};\n",
            IsRecord(field.Type) || (field.Type is INamedTypeSymbol { Name: "List" } list && IsRecord(list.TypeArguments[0]))
                ? $"        {field.Name}.DeserializeOrDefault(header);\n"
                : "");
    }

    static bool IsRecord(ITypeSymbol type) => type.AllInterfaces.Any(face => face.Name == "IResponsePacket");

    static bool HasMember(INamedTypeSymbol? type, string name) =>
        type != null && (type.GetMembers(name).Length > 0 || HasMember(type.BaseType, name));

    static string Write(string record, (string Record, string View, string Conversion)[] members)
    {
        var conversions = string.Concat(members.Select(member => member.Conversion));
        return $$"""
            #nullable enable
            namespace Kiv.Protocol;

            partial class {{record}}
            {
            {{string.Concat(members.Select(member => member.View))}}
            """ + (conversions == "" ? "}\n" : $$"""

                protected override void ConvertMembers(ApiResponseMeta header)
                {
                    base.ConvertMembers(header);
            {{conversions}}    }
            }

            """);
    }
}
