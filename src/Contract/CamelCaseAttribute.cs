namespace Duneshift.Contract;

/// <summary>Writes the type's names in camel case in JSON, for compatibility with earlier versions.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class CamelCaseAttribute : Attribute;
