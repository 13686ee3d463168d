using Duneshift.Game.Customization;

namespace Duneshift.Game.Online.Bots;

/// <summary>A mood that a chat expresses, and when a bot may say it.</summary>
/// <param name="AvailableInLobby">After the race.</param>
/// <param name="Weight">How likely this mood is meant, relative to the chat's others.</param>
public readonly record struct ChatWithMood(Chat Chat, ChatMood Mood, bool AvailableInGame, bool AvailableInLobby, float Weight = 1);
