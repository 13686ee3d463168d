using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>The light of a near lightning on the windscreen.</summary>
public sealed class LightningFlash : RaceDisplay
{
    public LightningFlash()
    {
        Anchor = Anchor.Fill;
        Children = [Thunder = new Image { Anchor = Anchor.Fill, Color = Color.White.WithAlpha(0.35f), Shown = false }];
    }

    public Image Thunder { get; }

    protected override void Listen(GameManager race) => race.LightningOccured += OnLightningOccured;

    protected override void StopListening(GameManager race) => race.LightningOccured -= OnLightningOccured;

    private void OnLightningOccured()
    {
        Thunder.Shown = true;
        Timers.After(1.5f, () => Thunder.Shown = false, this);
    }
}
