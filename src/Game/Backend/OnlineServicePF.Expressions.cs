using System.Text.Json;
using Duneshift.Engine.Packs;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>Horns, avatars, driver's gear and what can be said: bought here, and kept as the player's preferences.</summary>
public static partial class OnlineServicePF
{
    /// <summary>What the newest request that is still on its way makes of the preferences; the next change builds on it.</summary>
    private static UserPreferences? m_PreferencesOnTheWay;

    public static int MyHornChoice => Registry.UserPreferences.EquippedExpressions.EquippedHorn;

    /// <param name="id">The thing's number within its category.</param>
    /// <param name="category">One of <see cref="ExpressionCategory"/>.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callback">The player owns it.</param>
    /// <param name="callIfFailed">Comes instead when nothing was bought, or nobody can tell.</param>
    public static void BuyExpression(int id, string category, BuyItemPaymentType paymentType, Action? callback = null,
        Action? callIfFailed = null) =>
        Buy(new BuyExpressionRequest(id, category, (PaymentType)paymentType), reply =>
        {
            ExpressionsInventory = reply.ExpressionsInventory;
            TriggerInventoryUpdated();
            ExpressionsInventoryUpdated?.Invoke();
            callback?.Invoke();
        }, callIfFailed);

    public static void BuyChatPack(int id, BuyItemPaymentType paymentType, Action? callback = null, Action? callIfFailed = null) =>
        BuyExpression(id, ExpressionCategory.ChatPacks, paymentType, callback, callIfFailed);

    public static void BuyEmojiPack(int id, BuyItemPaymentType paymentType, Action? callback = null, Action? callIfFailed = null) =>
        BuyExpression(id, ExpressionCategory.EmojiPacks, paymentType, callback, callIfFailed);

    /// <summary>Buys the horn and puts it into the car.</summary>
    public static void BuyHorn(int id, BuyItemPaymentType paymentType, Action? callback = null, Action? callIfFailed = null) =>
        BuyAndEquip(id, ExpressionCategory.Horns, paymentType, callback, callIfFailed);

    /// <summary>Buys the avatar and shows it to everybody.</summary>
    public static void BuyAvatar(int id, BuyItemPaymentType paymentType, Action? callback = null, Action? callIfFailed = null) =>
        BuyAndEquip(id, ExpressionCategory.Avatars, paymentType, callback, callIfFailed);

    /// <summary>Buys a piece of the driver's gear and puts it on.</summary>
    public static void BuyCharacterCustomization(int id, CustomizationType customizationType, BuyItemPaymentType paymentType,
        Action? callback = null, Action? callIfFailed = null)
    {
        if (ExpressionCategory.Of(customizationType) is { } category) BuyAndEquip(id, category, paymentType, callback, callIfFailed);
    }

    /// <summary>Buys a thing of any category and puts it on, unless it is a pack.</summary>
    public static void BuyAndEquip(int id, string category, BuyItemPaymentType paymentType, Action? callback = null,
        Action? callIfFailed = null) =>
        BuyExpression(id, category, paymentType, () =>
        {
            // Copied only now: whatever was put on since the purchase began has to stay.
            var preferences = CopyPreferences(out _);
            if (Wear(preferences.EquippedExpressions, category, id)) Keep(preferences, callback, callIfFailed);
            else callback?.Invoke();
        }, callIfFailed);

    /// <summary>Asks the services to keep the preferences. Theirs come back, without what the player doesn't own.</summary>
    /// <param name="userPreferences">Replaces all that was kept before.</param>
    /// <param name="callback">The answer is there, and in force.</param>
    /// <param name="callIfFailed">Comes instead when the old ones stay.</param>
    internal static void UpdateUserPreferences(UserPreferences userPreferences, Action? callback = null,
        Action? callIfFailed = null) =>
        SendPreferences(userPreferences, callback, _ => callIfFailed?.Invoke());

    internal static void HandleUpdateUserPreferencesResponse(UpdateUserPreferencesResponse response)
    {
        (Registry.UserPreferences, AvatarURL) = (response.UserPreferences, response.AvatarUrl);
        PlayerProfileReceived?.Invoke();
    }

    /// <summary>Keeps the driver's gear of one kind if it was changed; only then the callback follows.</summary>
    public static void UpdateCharacterCustomizationViewModel(
        CharacterCustomizationViewModel characterCustomizationViewModel, CustomizationType type, Action? callback = null) =>
        KeepIfChanged(worn => characterCustomizationViewModel.Apply(worn, type), callback);

    /// <summary>What is being put on counts as worn: another page would take it off again.</summary>
    public static CharacterCustomizationViewModel GetCharacterCustomizationViewModel() => CharacterCustomizationViewModel.CreateViewModel(
        (m_PreferencesOnTheWay ?? Registry.UserPreferences).EquippedExpressions, ExpressionsInventory, ExpressionShop);

    /// <summary>Keeps horn, avatar, lines and emojis if they were changed; only then the callback follows.</summary>
    public static void UpdateExpressionsEquipmentViewModel(ExpressionsEquipmentViewModel viewModel, Action? callback = null) =>
        KeepIfChanged(viewModel.Apply, callback);

    public static ExpressionsEquipmentViewModel GetExpressionsEquipmentViewModel() => ExpressionsEquipmentViewModel.CreateViewModel(
        (m_PreferencesOnTheWay ?? Registry.UserPreferences).EquippedExpressions, ExpressionsInventory, ExpressionShop);

    public static ExpressionShopView GetExpressionShopView() => ExpressionShopView.CreateView(ExpressionShop, ExpressionsInventory);

    private static void SendPreferences(UserPreferences userPreferences, Action? callback, Action<BackendError> failed)
    {
        if (!IsLoggedIn()) return;
        m_PreferencesOnTheWay = userPreferences;
        BackendClient.Send(new UpdateUserPreferencesRequest(userPreferences), reply =>
        {
            Arrive();
            HandleUpdateUserPreferencesResponse(reply);
            Registry.Save();
            callback?.Invoke();
        }, error =>
        {
            Arrive();
            OnPlayFabError(error);
            failed(error);
        });

        void Arrive()
        {
            if (m_PreferencesOnTheWay == userPreferences) m_PreferencesOnTheWay = null;
        }
    }

    private static bool Wear(EquippedExpressions worn, string category, int id)
    {
        switch (category)
        {
            case ExpressionCategory.Horns:
                worn.EquippedHorn = id;
                return true;
            case ExpressionCategory.Avatars:
                worn.EquippedAvatar = id;
                return true;
            case ExpressionCategory.Helmets:
                worn.EquippedHelmet = id;
                return true;
            case ExpressionCategory.Gloves:
                worn.EquippedGlove = id;
                return true;
            case ExpressionCategory.Suits:
                worn.EquippedSuit = id;
                return true;
            default:
                return false;
        }
    }

    private static void KeepIfChanged(Action<EquippedExpressions> change, Action? callback)
    {
        // Before the first login nobody knows what the player has chosen elsewhere.
        if (PlayFabId.Length == 0) return;
        var preferences = CopyPreferences(out var before);
        change(preferences.EquippedExpressions);
        if (JsonSerializer.Serialize(preferences, PackJson.Options) != before) Keep(preferences, callback);
    }

    /// <summary>What the player chose doesn't get lost with an answer or a session: it is sent again until something newer is.</summary>
    /// <param name="preferences">Replaces all that was kept before.</param>
    /// <param name="callback">The answer is there, and in force.</param>
    /// <param name="callIfFailed">Comes instead as soon as a try has failed.</param>
    private static void Keep(UserPreferences preferences, Action? callback, Action? callIfFailed = null)
    {
        var player = PlayFabId;
        if (!IsLoggedIn()) Fail(isFinal: false);
        else SendPreferences(preferences, callback, error => Fail(!error.MayBeSentAgain || m_PreferencesOnTheWay != null));

        void Fail(bool isFinal)
        {
            if (!isFinal)
            {
                m_PreferencesOnTheWay = preferences;
                WaitForSeconds(SecondsBetweenTries, () => WaitForLogin(SendAgain));
            }

            callIfFailed?.Invoke();
        }

        void SendAgain()
        {
            if (m_PreferencesOnTheWay != preferences) return;
            if (player == PlayFabId) Keep(preferences, callIfFailed == null ? callback : null);
            else m_PreferencesOnTheWay = null;
        }
    }

    private static UserPreferences CopyPreferences(out string json)
    {
        json = JsonSerializer.Serialize(m_PreferencesOnTheWay ?? Registry.UserPreferences, PackJson.Options);
        return JsonSerializer.Deserialize<UserPreferences>(json, PackJson.Options)!;
    }
}
