using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>A number that counts up to its value when it is started; a dash if there is none.</summary>
public sealed class CountingLabel : Label, ILocalized
{
    private const float Seconds = 0.5f;

    private bool m_IsCounting;
    private Tween? m_Tween;

    public CountingLabel()
    {
        Text = "-";
        GroupsDigits = true;
    }

    /// <summary>The text around the number, or the key of one.</summary>
    public string Format { get; init; } = "{0}";

    /// <summary>Below 0 for none.</summary>
    public int Value
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (m_IsCounting) Count();
        }
    } = -1;

    private float Figure
    {
        get;
        set
        {
            field = value;
            Write();
        }
    }

    public void Count()
    {
        m_IsCounting = true;
        m_Tween?.Kill();
        if (Value < 0) Text = "-";
        else m_Tween = Tweening.To(this, static l => l.Figure, static (l, v) => l.Figure = v, Value, Seconds, realTime: true).With(Ease.OutCubic);
    }

    public void OnLocalize()
    {
        if (m_IsCounting && Value >= 0) Write();
    }

    private void Write() => Text = Localization.Localize(Format).Fill((int)MathF.Round(Figure));
}
