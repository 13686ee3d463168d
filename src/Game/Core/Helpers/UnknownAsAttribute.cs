/*
 * Lets an enumeration choose by attribute which member unknown JSON names become.
 */
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Puts a <see cref="DefaultUnknownEnumConverter{T}"/> on an enumeration.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class UnknownAsAttribute(int defaultValue = 0) : JsonConverterAttribute
{
    /// <summary>
    /// Boxes the number as the enumeration's own type, since the converter's constructor takes that
    /// type.
    /// </summary>
    public override JsonConverter CreateConverter(Type typeToConvert) => (JsonConverter)Activator.CreateInstance(
        typeof(DefaultUnknownEnumConverter<>).MakeGenericType(typeToConvert), Enum.ToObject(typeToConvert, defaultValue))!;
}
