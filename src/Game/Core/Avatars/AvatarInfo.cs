using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Core.Avatars;

/// <summary>A picture that a player can wear.</summary>
public sealed class AvatarInfo
{
    public int Id { get; set; }

    public Texture? Avatar { get; set; }
}
