namespace Duneshift.Services.Functions.Identity;

/// <summary>Keeps the language of the player's profile.</summary>
internal sealed class SetPlayerLanguage : ServiceFunction<SetPlayerLanguageRequest, SetPlayerLanguageReply>
{
    private const string Document = "Language";
    private const int LongestCode = 16;

    public override SetPlayerLanguageReply Answer(Call call, SetPlayerLanguageRequest wish)
    {
        if (wish.Language is not { Length: > 0 and <= LongestCode })
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, "Language is missing or too long");
        call.Player.Documents.Write(Document, wish.Language);
        return new SetPlayerLanguageReply(Noted: true);
    }
}
