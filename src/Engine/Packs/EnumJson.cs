using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Duneshift.Engine.Packs;

/// <summary>Writes enum values as names, unless the enum has its own converter.</summary>
internal sealed class EnumJson : JsonConverterFactory
{
    private static readonly JsonStringEnumConverter m_Names = new();

    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsEnum && typeToConvert.GetCustomAttribute<JsonConverterAttribute>() == null;

    public override JsonConverter? CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        m_Names.CreateConverter(typeToConvert, options);
}
