using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Customization;

/// <summary>How a chat is shown: an emoji by its picture, a line by its words.</summary>
public static class ChatLooks
{
    /// <summary>Nothing for a line.</summary>
    public static Texture? Picture(this Chat chat) =>
        PackLibrary.Load("emojis") is { } pictures && pictures.Has($"{chat}.png") ? pictures.Texture($"{chat}") : null;

    public static string Words(this Chat chat) => Localization.Localize($"ID_Chat_{chat}");
}
