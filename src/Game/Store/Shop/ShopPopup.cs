/*
 * Tells the buyer of an emoji or chat pack where its contents are. SetInfo stores the profile
 * page, picks the text and then calls UpdatePanel. The left button only closes the window, while
 * the right one also leads to the stored page, so SetInfo has to run before the window is used.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;

namespace Duneshift.Game.Store;

/// <summary>Tells the player where to use a pack that they just bought, and leads there.</summary>
public sealed class ShopPopup : Popup
{
    private readonly Label m_InfoText;
    private ProfileTabType m_Index;

    public ShopPopup() : base(Window(720, 400)) => Fill(
        CreateTitle("ID_ItIsYours"),
        m_InfoText = new Label
        {
            Dock = Anchor.AlongTop, Y = -118, Size = new Vector2(-84, 120), Wraps = true, AlignDown = 0, Color = Palette.Paper,
        },
        new Button { Dock = Anchor.BottomLeft, Position = new Vector2(42, 36), Size = new Vector2(240, 92), OnClick = OnClosePressed }
            .Localized("ID_Ok"),
        GoButton = new MainButton
        {
            Dock = Anchor.BottomRight, Position = new Vector2(-42, 36), Size = new Vector2(360, 92), Icon = null, OnClick = OnGoToPressed,
        }
            .Localized("ID_Profile", GuiLocalize.CaseType.AllUpper));

    public MainButton GoButton { get; }

    /// <param name="index">The page of the profile where the pack's contents are.</param>
    public void SetInfo(ProfileTabType index)
    {
        m_Index = index;
        // Every page other than Emoji gets the chat text, so a further kind of pack needs its own
        // case here.
        m_InfoText.Text = Localization.Localize(index == ProfileTabType.Emoji ? "ID_BoughtEmoji" : "ID_BoughtChat");
        UpdatePanel(true);
    }

    protected override void OnOpened() => Focus.Suggest(GoButton);

    private void OnGoToPressed()
    {
        // Closes this window first, then opens the profile before choosing the page within it.
        OnClosePressed();
        IngarageUI.Instance!.OpenProfile();
        IngarageUI.Instance.ProfileMainPanel.OpenProfilePanel((int)m_Index);
    }
}
