namespace Duneshift.Game.Progression;

/// <summary>Say something to an opponent.</summary>
public sealed class UseEmojiMission : MissionLevel
{
    public override void OnChatSent(int i) => Complete();
}
