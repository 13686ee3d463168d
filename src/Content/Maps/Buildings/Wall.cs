namespace Duneshift.Content.Maps.Buildings;

/// <summary>The kinds of wall. The shader "Facade" uses the same numbers; shops have one of their own.</summary>
internal enum Wall
{
    Plain,
    House,
    Shutters,
    Office,
    Glass,
    Piers,
    Shop,
    Balcony,
    Roof,
}
