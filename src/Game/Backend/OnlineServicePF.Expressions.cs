using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>Purchases of horns, avatars, gear, chats and emojis, and the player's choice among them.</summary>
public static partial class OnlineServicePF
{
    public static int MyHornChoice => UnsentChoices.Worn.EquippedHorn;

    /// <param name="id">The thing's number within its category.</param>
    /// <param name="category">One of <see cref="ExpressionCategory"/>.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callback">Called when the player owns it.</param>
    /// <param name="callIfFailed">Called instead if the purchase failed or there was no answer.</param>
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
            // What is worn since the purchase began has to stay.
            var before = UnsentChoices.Worn;
            var after = UnsentChoices.Copy(before);
            if (!Wear(after, category, id) || !Choose(before, after, callback)) callback?.Invoke();
        }, callIfFailed);

    /// <param name="userPreferences">The player's complete present choice.</param>
    /// <param name="news">The changes that the services don't have yet.</param>
    /// <param name="callback">Called when the services have stored it.</param>
    /// <param name="failed">Called instead if the old choice stays.</param>
    internal static void UpdateUserPreferences(
        UserPreferences userPreferences, List<UnsentChoice> news, Action callback, Action<BackendError> failed) =>
        BackendClient.Send(new UpdateUserPreferencesRequest(userPreferences, news.ToDictionary(choice => choice.Name, choice => choice.Time)), reply =>
        {
            UnsentChoices.Remove(news);
            HandleUpdateUserPreferencesResponse(reply);
            Registry.Save();
            callback();
        }, error =>
        {
            OnPlayFabError(error);
            failed(error);
        });

    internal static void HandleUpdateUserPreferencesResponse(UpdateUserPreferencesResponse response)
    {
        (Registry.UserPreferences, AvatarURL) = (response.UserPreferences, response.AvatarUrl);
        PlayerProfileReceived?.Invoke();
    }

    /// <summary>Stores the gear of one kind if the player has changed it. The callback is only called in that case.</summary>
    public static void UpdateCharacterCustomizationViewModel(
        CharacterCustomizationViewModel characterCustomizationViewModel, CustomizationType type, Action? callback = null)
    {
        var after = UnsentChoices.Copy(characterCustomizationViewModel.Before);
        characterCustomizationViewModel.Apply(after, type);
        Choose(characterCustomizationViewModel.Before, after, callback);
        characterCustomizationViewModel.Before = after;
    }

    public static CharacterCustomizationViewModel GetCharacterCustomizationViewModel() =>
        CharacterCustomizationViewModel.CreateViewModel(UnsentChoices.Worn, ExpressionsInventory, ExpressionShop);

    /// <summary>
    /// Stores the player's changes of horn, avatar, chats and emojis. The callback is only called if there are any.
    /// </summary>
    public static void UpdateExpressionsEquipmentViewModel(ExpressionsEquipmentViewModel viewModel, Action? callback = null)
    {
        var after = UnsentChoices.Copy(viewModel.Before);
        viewModel.Apply(after);
        Choose(viewModel.Before, after, callback);
        viewModel.Before = after;
    }

    public static ExpressionsEquipmentViewModel GetExpressionsEquipmentViewModel() =>
        ExpressionsEquipmentViewModel.CreateViewModel(UnsentChoices.Worn, ExpressionsInventory, ExpressionShop);

    public static ExpressionShopView GetExpressionShopView() => ExpressionShopView.CreateView(ExpressionShop, ExpressionsInventory);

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

    /// <inheritdoc cref="UnsentChoices.Add"/>
    private static bool Choose(EquippedExpressions before, EquippedExpressions after, Action? told)
    {
        if (!UnsentChoices.Add(before, after, told)) return false;
        PlayerProfileReceived?.Invoke();
        return true;
    }
}
