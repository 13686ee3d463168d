using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Backend;

/// <summary>
/// Stores the player's choice of gear, chats and emojis on the device until the services have it. It applies at once, also
/// without a connection and after a restart.
/// </summary>
internal static class UnsentChoices
{
    private static bool m_IsSending;

    static UnsentChoices() => HostReset.Register(() => m_IsSending = false);

    /// <summary>The player's present choice.</summary>
    public static EquippedExpressions Worn
    {
        get
        {
            var told = Registry.UserPreferences.EquippedExpressions;
            if (!Registry.UnsentChoices.Exists(OnlineServicePF.IsOwn)) return told;
            var worn = Describe(told);
            foreach (var choice in Registry.UnsentChoices.Where(OnlineServicePF.IsOwn)) worn[choice.Name] = choice.Value?.DeepClone();
            return Read(worn);
        }
    }

    /// <summary>The chosen avatar, if the services don't have it yet.</summary>
    public static int? Avatar =>
        Registry.UnsentChoices.Find(choice => choice.Name == nameof(EquippedExpressions.EquippedAvatar) && OnlineServicePF.IsOwn(choice))?.Value?.GetValue<int>();

    /// <summary>Adds only the player's changes, since the rest may have been changed on another device.</summary>
    /// <param name="before">The choice before the changes.</param>
    /// <param name="after">The choice after the changes.</param>
    /// <param name="told">Called when the services have the changes or can't be reached; they apply in either case.</param>
    /// <returns>False if there are no changes.</returns>
    public static bool Add(EquippedExpressions before, EquippedExpressions after, Action? told)
    {
        var (found, worn, choices) = (Describe(before), Describe(Worn), Registry.UnsentChoices);
        var news = Describe(after).Where(value => !IsSame(value.Value, found[value.Key]) && !IsSame(value.Value, worn[value.Key])).ToList();
        if (news.Count == 0) return false;
        foreach (var (name, value) in news)
        {
            choices.RemoveAll(old => old.Name == name && OnlineServicePF.IsOwn(old));
            choices.Add(new UnsentChoice(
                name, value?.DeepClone(), OnlineServicePF.ServerTimeSecondsSinceEpoch, OnlineServicePF.PlayFabId, Network.Address));
        }

        choices[^1].Told = told;
        Registry.Save();
        Send();
        return true;
    }

    public static EquippedExpressions Copy(EquippedExpressions worn) => Read(Describe(worn));

    /// <summary>Deletes the player's stored choices.</summary>
    public static void Forget() => Registry.UnsentChoices.RemoveAll(OnlineServicePF.IsOwn);

    /// <summary>Removes choices that the services have stored or refused.</summary>
    public static void Remove(List<UnsentChoice> choices) => Registry.UnsentChoices.RemoveAll(choices.Contains);

    /// <summary>Sends what waits; after a failure it tries again by itself.</summary>
    public static void Send()
    {
        var sent = Registry.UnsentChoices.FindAll(OnlineServicePF.IsOwn);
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

    private static bool IsSame(JsonNode? one, JsonNode? other) => JsonNode.DeepEquals(one, other);

    private static JsonObject Describe(EquippedExpressions worn) => JsonSerializer.SerializeToNode(worn, ContractJson.Options)!.AsObject();

    private static EquippedExpressions Read(JsonObject worn) => worn.Deserialize<EquippedExpressions>(ContractJson.Options)!;
}
