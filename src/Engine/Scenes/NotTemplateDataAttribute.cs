namespace Duneshift.Engine.Scenes;

/// <summary>A public property that belongs to the running component alone: neither copied nor set by packs.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotTemplateDataAttribute : Attribute;
