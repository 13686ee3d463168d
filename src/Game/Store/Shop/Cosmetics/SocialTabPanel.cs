using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>The tabs for avatars, emojis, chat texts and horns.</summary>
public sealed class SocialTabPanel() : PageTabs(
    (Icons.Person, "ID_Pictures"), (Icons.Smile, "ID_Emojis"), (Icons.Chat, "ID_Lines"), (Icons.Horn, "ID_Horns"));
