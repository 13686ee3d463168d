using System.Text.Json.Serialization;

namespace Duneshift.Contract;

/// <summary>Writes an enumeration's value as its number, for compatibility with games of earlier versions.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class AsNumberAttribute<T>() : JsonConverterAttribute(typeof(JsonNumberEnumConverter<T>)) where T : struct, Enum;
