using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// Keeps on the device what the player has put on and has ready to say, until the services know of it. It holds from the first moment on,
/// also without a connection and after the next start.
/// </summary>
internal static class UnsentChoices
{
    private static bool m_IsSending;

    static UnsentChoices() => HostReset.Register(() => m_IsSending = false);

    /// <summary>What the player wears and says now.</summary>
    public static EquippedExpressions Worn
    {
        get
        {
            var told = Registry.UserPreferences.EquippedExpressions;
            if (!Registry.UnsentChoices.Exists(IsOwn)) return told;
            var worn = Describe(told);
            foreach (var choice in Registry.UnsentChoices.Where(IsOwn)) worn[choice.Name] = choice.Value?.DeepClone();
            return Read(worn);
        }
    }

    /// <summary>The picture that others don't see yet.</summary>
    public static int? Avatar =>
        Registry.UnsentChoices.Find(choice => choice.Name == nameof(EquippedExpressions.EquippedAvatar) && IsOwn(choice))?.Value?.GetValue<int>();

    /// <summary>Takes over only what the player has changed: the rest may have changed elsewhere since.</summary>
    /// <param name="before">As the player found it.</param>
    /// <param name="after">As the player left it.</param>
    /// <param name="told">Comes when the services know of it, or can't be reached: it holds in either case.</param>
    /// <returns>False when there is no news.</returns>
    public static bool Add(EquippedExpressions before, EquippedExpressions after, Action? told)
    {
        var (found, worn, choices) = (Describe(before), Describe(Worn), Registry.UnsentChoices);
        var news = Describe(after).Where(value => !IsSame(value.Value, found[value.Key]) && !IsSame(value.Value, worn[value.Key])).ToList();
        if (news.Count == 0) return false;
        foreach (var (name, value) in news)
        {
            choices.RemoveAll(old => old.Name == name && IsOwn(old));
            choices.Add(new UnsentChoice(name, value?.DeepClone(), OnlineServicePF.ServerTimeSecondsSinceEpoch, OnlineServicePF.PlayFabId));
        }

        choices[^1].Told = told;
        Registry.Save();
        Send();
        return true;
    }

    public static EquippedExpressions Copy(EquippedExpressions worn) => Read(Describe(worn));

    /// <summary>Leaves nothing of the player's on the device.</summary>
    public static void Forget() => Registry.UnsentChoices.RemoveAll(IsOwn);

    /// <summary>The services know of them, or never will.</summary>
    public static void Remove(List<UnsentChoice> choices) => Registry.UnsentChoices.RemoveAll(choices.Contains);

    /// <summary>Sends what waits; after a failure it tries again by itself.</summary>
    public static void Send()
    {
        var sent = Registry.UnsentChoices.FindAll(IsOwn);
        if (m_IsSending || sent.Count == 0 || !OnlineServicePF.IsLoggedIn()) return;
        m_IsSending = true;
        var preferences = new UserPreferences { EquippedExpressions = Worn };
        OnlineServicePF.UpdateUserPreferences(preferences, sent, () => End(isOver: true), error =>
        {
            if (!error.MayBeSentAgain) Remove(sent);
            End(!error.MayBeSentAgain);
        });

        void End(bool isOver)
        {
            m_IsSending = false;
            foreach (var choice in sent)
            {
                choice.Told?.Invoke();
                choice.Told = null;
            }

            if (isOver) Send();
            else Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, Send);
        }
    }

    private static bool IsOwn(UnsentChoice choice) =>
        choice.PlayerId.Length == 0 || OnlineServicePF.PlayFabId.Length == 0 || choice.PlayerId == OnlineServicePF.PlayFabId;

    private static bool IsSame(JsonNode? one, JsonNode? other) => JsonNode.DeepEquals(one, other);

    private static JsonObject Describe(EquippedExpressions worn) => JsonSerializer.SerializeToNode(worn, ContractJson.Options)!.AsObject();

    private static EquippedExpressions Read(JsonObject worn) => worn.Deserialize<EquippedExpressions>(ContractJson.Options)!;
}
