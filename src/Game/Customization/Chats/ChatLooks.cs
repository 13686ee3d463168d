using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Customization;

/// <summary>Finds the picture of an emoji, or the words of a text message.</summary>
public static class ChatLooks
{
    /// <summary>The emoji's picture; null for a text message.</summary>
    public static Texture? Picture(this Chat chat) =>
        PackLibrary.Load("emojis") is { } pictures && pictures.Has($"{chat}.png") ? pictures.Texture($"{chat}") : null;

    public static string Words(this Chat chat) => Localization.Localize($"ID_Chat_{chat}");
}
