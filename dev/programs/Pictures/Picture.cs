using System.Text.RegularExpressions;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>
/// A picture of the running game. The class is its own entry in the list: EngineRoad makes "engine-road", Drive100 "drive-100".
/// </summary>
public abstract partial class Picture
{
    public string Name => WordStarts().Replace(GetType().Name, "-$0").ToLowerInvariant();

    public virtual int Width => 1280;

    public virtual int Height => 720;

    /// <summary>Views side by side on a picture of several.</summary>
    public virtual int Columns => 2;

    /// <summary>The scene in which the game opens.</summary>
    public virtual string FirstScene => GameManager.RaceSceneName;

    /// <summary>Drives the game to where the picture is taken.</summary>
    public abstract void Play(Player player);

    [GeneratedRegex("(?<!^)[A-Z]|(?<![0-9])[0-9]")]
    private static partial Regex WordStarts();
}
