/*
 * Places the two power-up buttons at the lower edge and shows a fading text if one of them
 * refuses. The choice itself lives in the view models held by OnlineServicePF, so Reset clears it
 * there and also stops the text. Sizes and distances follow the parent's squareness.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The power-ups for the next race, at the bottom of the screens before it.</summary>
public sealed class PowerUpsPanel : Element
{
    private readonly Label m_Missing;
    private Tween? m_PopupSequence;

    public PowerUpsPanel()
    {
        (Anchor, Pivot) = (Anchor.AlongBottom, new Vector2(0.5f));
        var models = OnlineServicePF.PowerUpsBuyViewModel;
        Children =
        [
            SuperNitro = new PowerUpButton(models.SuperNitro, Icons.Nitro, Palette.Orange),
            SuperSpeed = new PowerUpButton(models.SuperSpeed, Icons.Speed, Palette.Chalk) { X = -540 },
            m_Missing = new Label
            {
                Size = new Vector2(460, 44), FontSize = TextSize.Row, Weight = FontWeight.Bold, Color = Palette.Gold, Align = TextAlign.Center,
                Outline = 3, Shown = false,
            },
        ];
        SuperSpeed.Refused += TellMissing;
        SuperNitro.Refused += TellMissing;
    }

    public PowerUpButton SuperSpeed { get; }

    public PowerUpButton SuperNitro { get; }

    /// <summary>Clears the choice if it wasn't used in a race.</summary>
    public void Reset()
    {
        // A fade that is still running would otherwise go on with the hidden label.
        m_PopupSequence?.Kill();
        m_Missing.Shown = false;
        OnlineServicePF.PowerUpsBuyViewModel.Reset();
    }

    protected override void OnArrange()
    {
        if (Parent is not { } parent) return;
        var squareness = AspectRatioHandler.SquarenessOf(parent.Width / parent.Height);
        // At squareness 0 the panel is 240 high and a button 160 by 190; at 1 it is 475.3 high and
        // a button 199.2 by 239.
        Size = new Vector2(0, 240 + 235.3f * squareness);
        Y = Size.Y / 2;
        SuperSpeed.Size = SuperNitro.Size = new Vector2(160 + 39.2f * squareness, 190 + 49 * squareness);
        // SuperNitro stands to the left of SuperSpeed, but not beyond -750. Squareness 0 gives
        // -540 - 188 = -728; 1 would give -751.5 and is held at -750.
        SuperNitro.X = MathF.Max(SuperSpeed.X - (188 + 23.5f * squareness), -750);
        m_Missing.Position = new Vector2((SuperSpeed.X + SuperNitro.X) / 2, SuperSpeed.Size.Y / 2 + 40);
    }

    private void TellMissing(string text)
    {
        // A second refusal starts the text over. Without this, the earlier sequence would go on
        // fading the new text and hide it too soon.
        m_PopupSequence?.Kill();
        (m_Missing.Text, m_Missing.Alpha, m_Missing.Shown) = (text, 1, true);
        m_PopupSequence = new Sequence().AppendInterval(0.5f).Append(m_Missing.FadeTo(0, 1.5f)).OnCompleted(() => m_Missing.Shown = false);
    }
}
