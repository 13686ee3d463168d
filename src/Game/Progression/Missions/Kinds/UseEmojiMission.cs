namespace Duneshift.Game.Progression;

/// <summary>Send an opponent a message.</summary>
public sealed class UseEmojiMission : MissionLevel
{
    public override void OnChatSent(int i) => Complete();
}
