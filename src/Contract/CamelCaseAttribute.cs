namespace Duneshift.Contract;

/// <summary>In JSON the type's names begin with a small letter. Games and services have always written them so.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class CamelCaseAttribute : Attribute;
