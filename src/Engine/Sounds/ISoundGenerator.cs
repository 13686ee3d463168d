namespace Duneshift.Engine.Sounds;

/// <summary>Makes its samples while it plays, as an engine does whose speed and load never stand still.</summary>
public interface ISoundGenerator
{
    /// <summary>Fills both sides; called on the sound card's thread, where nothing may block or allocate.</summary>
    void Generate(Span<float> left, Span<float> right);
}
