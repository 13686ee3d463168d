/*
 * Pairs one member's name and type with delegates that read and write it on a given instance.
 */
namespace Duneshift.Engine.Scenes;

public sealed record DataMember(string Name, Type Type, Func<object, object?> Read, Action<object, object?> Write);
