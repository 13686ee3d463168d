using System.Text.RegularExpressions;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>
/// A picture of the running game. Its name in the list follows from the class: EngineRoad becomes "engine-road", Drive100
/// "drive-100".
/// </summary>
public abstract partial class Picture
{
    public string Name => WordStarts().Replace(GetType().Name, "-$0").ToLowerInvariant();

    public virtual int Width => 1280;

    public virtual int Height => 720;

    /// <summary>The number of columns, for pictures with several views.</summary>
    public virtual int Columns => 2;

    /// <summary>The scene in which the game opens.</summary>
    public virtual string FirstScene => GameManager.RaceSceneName;

    /// <summary>Plays the game up to the moment of the picture.</summary>
    public abstract void Play(Player player);

    [GeneratedRegex("(?<!^)[A-Z]|(?<![0-9])[0-9]")]
    private static partial Regex WordStarts();
}
