/*
 * Shows how much fuel the player has and, next to it, a countdown, the word for a full tank, or
 * nothing. Refresh does the work: it reads OnlineServicePF.Fuel, takes off InFlight and rewrites
 * the labels if the result differs from m_Shown. It runs when the gauge is enabled, on every
 * thirtieth frame and when InFlight is set, so the gauge follows the tank by polling.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The player's fuel, with the time to the next unit or to the end of limitless fuel.</summary>
public sealed class FuelGauge : Element, ICounter
{
    private const int FramesBetweenLooks = 30;
    private const float SwellSeconds = 0.08f;

    /// <summary>There is no room for more digits.</summary>
    private const int MostHours = 999;

    private readonly Image m_Sign;
    private readonly Label m_Units;
    private readonly Label m_Time;
    /// <summary>
    /// The values the labels were last written from. The language belongs to them because the texts
    /// are localized, so a switch of language rewrites them too.
    /// </summary>
    private (bool IsLimitless, int Units, int Capacity, int Seconds, string? Language) m_Shown;

    public FuelGauge()
    {
        Size = new Vector2(170, 76);
        Children =
        [
            m_Sign = new Image { Anchor = Anchor.Left, X = 22, Size = new Vector2(40), Icon = Icons.Fuel },
            m_Units = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(58, -4), Size = new Vector2(112, 38), FontSize = TextSize.Row,
                Weight = FontWeight.Bold,
            },
            m_Time = new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(58, 6), Size = new Vector2(112, 28), FontSize = TextSize.Label,
                Weight = FontWeight.SemiBold, Color = Palette.Paper,
            },
        ];
    }

    public Element Sign => m_Sign;

    /// <summary>Whether to show what the time is for.</summary>
    public bool Explains
    {
        get;
        init
        {
            field = value;
            if (value) m_Time.Size = m_Time.Size with { X = 240 };
        }
    }

    /// <summary>
    /// Units that the gauge holds back although the tank already has them. With 7 in the tank and 2
    /// in flight it shows 5, and setting this to 0 shows 7 without waiting for the next look.
    /// </summary>
    public int InFlight
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Swell()
    {
        // Ends a running swell first, or quick calls would start from a half-swollen scale.
        Tweening.Kill(m_Units, complete: true);
        m_Units.ScaleTo(1.2f, SwellSeconds).Loop(2, LoopKind.Yoyo);
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0) Refresh();
    }

    private void Refresh()
    {
        var fuel = OnlineServicePF.Fuel;
        var limitless = fuel.GetLimitlessFuelRemainingSeconds();
        // Right after the login the tank is still unknown.
        Alpha = OnlineServicePF.IsLoggedIn() && fuel.FuelCapacity > 0 ? 1 : 0;
        m_Sign.Color = limitless > 0 ? Palette.Gold : fuel.IsEmpty ? Palette.Red : Palette.Chalk;
        var seconds = limitless > 0 ? limitless : fuel.CurrentFuel < fuel.FuelCapacity ? Math.Max(0, fuel.GetLoadRemainingSeconds()) : 0;
        var units = Math.Max(0, fuel.CurrentFuel - InFlight);
        var shown = (limitless > 0, units, fuel.FuelCapacity, seconds, Localization.Instance.CurrentLanguage);
        // The alpha and the sign's color are set before this return, since the login and IsEmpty
        // aren't part of the compared values.
        if (shown == m_Shown) return;
        m_Shown = shown;
        // What is beyond the tank is a gift, the tank itself isn't.
        m_Units.Text = limitless > 0 ? "∞"
            : units > fuel.FuelCapacity ? $"<color=#FFC20B>{units}</color>/{fuel.FuelCapacity}"
            : $"{units}/{fuel.FuelCapacity}";
        m_Time.Color = limitless > 0 ? Palette.Gold : Palette.Paper;
        m_Units.Color = limitless > 0 ? Palette.Gold : Palette.Chalk;
        // With 5 of 5 in the tank and 1 in flight, the amount reads 4/5 and the time stays blank,
        // because nothing is refilling. Limitless time of 93784 seconds gives 26 hours, with the
        // other 184 seconds as minutes and seconds.
        m_Time.Text = limitless > 0 ? TellLimitless(seconds)
            : units >= fuel.FuelCapacity ? Localization.Localize("ID_Full", GuiLocalize.CaseType.AllUpper)
            : fuel.CurrentFuel >= fuel.FuelCapacity ? ""
            : Explains ? Localization.Localize("ID_NewFuelTime").Fill(Countdown(seconds)) : Countdown(seconds);
    }

    /// <summary>Several packs add up to days, which are counted in hours.</summary>
    private static string TellLimitless(int seconds) => seconds / TimeSpan.SecondsPerHour is var hours and <= MostHours
        ? $"{hours}:{Utility.FormatTime_mmss(seconds % TimeSpan.SecondsPerHour)}"
        : "";

    private static string Countdown(int seconds) =>
        seconds < TimeSpan.SecondsPerHour ? Utility.FormatTime_mmss(seconds) : Utility.FormatTime_hhmmss(seconds);
}
