namespace Duneshift.Content.Cars.Bodies;

internal enum SpokeStyle
{
    Single,

    /// <summary>Each spoke is a pair of slim ones that spread towards the rim.</summary>
    Double,

    /// <summary>Pressed steel with holes.</summary>
    Steel,

    /// <summary>A closed cover with narrow slots.</summary>
    Disc,
}
