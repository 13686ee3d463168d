namespace Duneshift.Engine.Scenes;

/// <summary>Marks a public property that is neither copied nor set by packs.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotTemplateDataAttribute : Attribute;
