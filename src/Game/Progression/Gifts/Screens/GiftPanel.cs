using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;

namespace Duneshift.Game.Progression;

/// <summary>The window of gifts: daily ones, and coins and diamonds for videos.</summary>
public sealed class GiftPanel : Element
{
    private readonly FocusMemory m_FocusMemory = new();
    private readonly GiftTabPanel m_GiftTabPanel;
    private readonly IconButton m_CloseButton;

    public GiftPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.72f), CatchesPointers = true },
            new Fitted
            {
                LeastHeight = 1010,
                Children =
                [
                    MainPanel = new Element
                    {
                        Y = -36, Size = new Vector2(1354, 800),
                        Children =
                        [
                            m_GiftTabPanel = new GiftTabPanel(),
                            new Plate { Anchor = Anchor.Fill, CatchesPointers = true, CastsShadow = true },
                            DailyPanel = new DailyPanel(),
                            FreeCashPanel = new FreePanel(GiftType.Cash),
                            FreeDiamondPanel = new FreePanel(GiftType.Diamond),
                            m_CloseButton = new IconButton
                            {
                                Dock = Anchor.TopRight, Position = new Vector2(-16, -16), Size = new Vector2(Measure.Target), Icon = Icons.Close,
                                HasGlass = false,
                                OnClick = () =>
                                {
                                    SoundManager.Instance.PlayButtonClick();
                                    ClosePanel();
                                },
                            },
                        ],
                    },
                ],
            },
            InfoPopup = new StoreInfoPopup(),
            DailySpecialPopUp = new DailySpecialPopUp(() => DailyPanel.ClaimClicked()),
        ];
        m_GiftTabPanel.Chosen += Choose;
        // From here the same key leads back to what the player needed it for.
        FreeCashPanel.Claimed += () => Focus.Suggest(m_CloseButton);
        FreeDiamondPanel.Claimed += () => Focus.Suggest(m_CloseButton);
        DailyPanel.Refused += () => m_CloseButton.Shown = true;
    }

    public Element MainPanel { get; }

    public DailyPanel DailyPanel { get; }

    public DailySpecialPopUp DailySpecialPopUp { get; }

    /// <summary>Shows the details of a car in a gift.</summary>
    public StoreInfoPopup InfoPopup { get; }

    public FreePanel FreeCashPanel { get; }

    public FreePanel FreeDiamondPanel { get; }

    public GiftTabPanel GiftTabPanel => m_GiftTabPanel;

    /// <summary>
    /// Opens a page. When it opens by itself at the login, it has no way out but to claim the daily gift, unless there is none.
    /// </summary>
    public void OpenPanel(bool isLoginOpen, GiftTabType tabType)
    {
        m_FocusMemory.Remember();
        Shown = true;
        m_GiftTabPanel.Shown = m_CloseButton.Shown = !isLoginOpen;
        Choose(tabType);
        Tweening.Kill(MainPanel, complete: true);
        MainPanel.Scale = Vector2.Zero;
        MainPanel.ScaleTo(1, 0.3f).With(Ease.OutBack);
        if (isLoginOpen && DailyPanel.SpecialGift is var (day, gift)) DailySpecialPopUp.Open(day, gift);
        else DailySpecialPopUp.Shown = false;
    }

    /// <summary>Hides the window when the garage opens another screen.</summary>
    public void Hide()
    {
        Shown = false;
        InfoPopup.UpdatePanel(false);
        m_FocusMemory.Restore();
        DailyPanel.ClosePanel();
        FreeCashPanel.ClosePanel();
        FreeDiamondPanel.ClosePanel();
    }

    public void ClosePanel()
    {
        IngarageUI.Instance!.CloseModal(GarageScreen.GiftCash);
        IngarageUI.Instance.CloseModal(GarageScreen.GiftDiamond);
    }

    /// <summary>Another of the player's devices may have claimed the gift meanwhile.</summary>
    protected override void OnFrame() => m_CloseButton.Shown |= !DailyPanel.CollectButton.Shown;

    private void Choose(GiftTabType tabType)
    {
        m_GiftTabPanel.EnableTab(tabType);
        // Pages with something to claim suggest that.
        Focus.Suggest(m_CloseButton);
        if (tabType == GiftTabType.Daily) DailyPanel.OpenPanel();
        else DailyPanel.ClosePanel();
        if (tabType == GiftTabType.FreeCash) FreeCashPanel.OpenPanel();
        else FreeCashPanel.ClosePanel();
        if (tabType == GiftTabType.FreeDiamond) FreeDiamondPanel.OpenPanel();
        else FreeDiamondPanel.ClosePanel();
    }
}
