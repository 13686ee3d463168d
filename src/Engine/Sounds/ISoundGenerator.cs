namespace Duneshift.Engine.Sounds;

/// <summary>Generates samples while it plays, for sounds that change all the time, such as an engine.</summary>
public interface ISoundGenerator
{
    /// <summary>Fills both channels. Called on the sound card's thread, where nothing may block or allocate.</summary>
    void Generate(Span<float> left, Span<float> right);
}
