/*
 * Fills the horn page and makes its previews take turns, since they share one horn sound. Each
 * card's preview reports its click to OnHornPlayed, which remembers the last one used.
 */
using Duneshift.Game.Customization;

namespace Duneshift.Game.Store;

/// <summary>The page of horns. Only one plays at a time.</summary>
public sealed class HornPanel : ExpressionPanel
{
    private HornPreview? m_LastPlayingHorn;

    protected override float CardWidth => 314;

    public void OnHornPlayed(HornPreview horn)
    {
        // The same horn is left alone here, so that its own press can stop it; killing it first
        // would make that press start it again.
        if (m_LastPlayingHorn != horn) m_LastPlayingHorn?.KillPlaying();
        horn.OnPlayButtonPressed();
        m_LastPlayingHorn = horn;
    }

    protected override List<PurchasableView> GoodsOf(ExpressionShopView shop) => shop.Horns;

    protected override ExpressionItem CreateCard()
    {
        var item = new HornItem();
        item.PlayButton.Clicked += () => OnHornPlayed(item.PlayButton);
        return item;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        HornRepository.Instance.Downloaded += FillStore;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        HornRepository.Instance.Downloaded -= FillStore;
        // Closing the page silences the horn.
        m_LastPlayingHorn?.KillPlaying();
    }
}
