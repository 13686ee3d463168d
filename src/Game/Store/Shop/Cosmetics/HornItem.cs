using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A horn that can be heard before it is bought.</summary>
public sealed class HornItem : ExpressionItem
{
    private double m_Started;

    public HornItem() => Add(PlayButton = new HornPreview { Anchor = Anchor.AlongTop, Y = -85, Size = new Vector2(-32, 100) });

    public HornPreview PlayButton { get; }

    public bool IsPlaying { get; private set; }

    protected override string Category => ExpressionCategory.Horns;

    protected override (ShopCategory, EconomyCurrencySpent) Report => (ShopCategory.Horn, EconomyCurrencySpent.Horn);

    protected override bool IsChosen => OnlineServicePF.MyHornChoice == Item.Id;

    private HornInfo? Horn => HornRepository.Instance.GetHornInfo(Item.Id);

    public override void UpdatePanel()
    {
        base.UpdatePanel();
        PlayButton.Sound = Horn?.HornAudio;
    }

    public void OnPlayButtonPressed()
    {
        if (IsPlaying) KillPlaying();
        else if (Horn is { } horn) (IsPlaying, m_Started) = (SoundManager.Instance.PlayHornSound(horn), Clock.Real);
    }

    public void KillPlaying()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        PlayButton.Heard = null;
        SoundManager.Instance.StopHornSound();
    }

    protected override void Purchase(int id, Action bought, Action refused) =>
        OnlineServicePF.BuyHorn(id, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        PlayButton.Heard = (float)(Clock.Real - m_Started) / PlayButton.Sound!.Seconds;
        if (PlayButton.Heard >= 1) KillPlaying();
    }

    protected override void DrawContent(Painter painter, in Area area) { }
}
