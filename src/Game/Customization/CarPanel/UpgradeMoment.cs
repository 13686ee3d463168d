using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>
/// The animation of an upgrade: the button pops at once; when the services have confirmed the purchase, the bar grows, the car's
/// score counts up, and sparks fly around it.
/// </summary>
internal sealed class UpgradeMoment
{
    private const float StepSeconds = 0.3f;
    private const float HeldSeconds = 0.5f;
    private const float CountSeconds = 1;
    private const float KeyScale = 1.2f;

    /// <summary>Scales only the height, since the button is beside the bar.</summary>
    private static readonly Vector2 m_BarScale = new(1, 2.2f);

    private readonly CustomizationPanel m_Panel;
    private readonly UpgradeItem m_Row;
    private readonly GameCar m_Car;
    private Sequence? m_UpgradeSequence;
    private bool m_HasPopped;
    private bool m_HoldsScore = true;
    private int? m_Level;

    public UpgradeMoment(CustomizationPanel panel, UpgradeItem row, GameCar car)
    {
        (m_Panel, m_Row, m_Car) = (panel, row, car);
        panel.ChangeUpgradeControl(true);
        m_UpgradeSequence = new Sequence()
            .Append(row.Button.ScaleTo(KeyScale, StepSeconds).With(Ease.OutBack))
            .AppendInterval(HeldSeconds)
            .Append(row.Button.ScaleTo(1, StepSeconds))
            .AppendCallback(() =>
            {
                m_HasPopped = true;
                if (m_Level is { } level) Rise(level);
            });
    }

    /// <summary>Whether this animation controls the row's score, so that nothing else may update it.</summary>
    public bool HoldsScoreOf(UpgradeItem row) => m_HoldsScore && row == m_Row;

    /// <summary>Continues the animation after the services have confirmed the purchase.</summary>
    public void Confirm(int level)
    {
        if (!m_HoldsScore) return;
        m_Level = level;
        if (m_HasPopped) Rise(level);
    }

    /// <summary>Ends the animation and shows the car's true scores.</summary>
    public void Stop()
    {
        m_UpgradeSequence?.Kill();
        m_Row.Button.Scale = m_Row.ProgressRect.Scale = Vector2.One;
        ReleaseScore();
        m_Panel.Overall.Rest();
        End();
    }

    private void End()
    {
        m_Panel.ChangeUpgradeControl(false);
        m_Panel.RefreshOverall();
        IngarageUI.Instance?.Tutorial.LeaveUpgrade();
    }

    private void ReleaseScore()
    {
        if (!m_HoldsScore) return;
        m_HoldsScore = false;
        m_Panel.UpgradePanel.RefreshUpgrade(m_Car, m_Row);
    }

    private void Rise(int level)
    {
        var score = OnlineServicePF.GetCatalogItem(m_Car.Object.Name)?.GetScore(m_Row.UpgradeType, level) ?? m_Row.ProgressImage1.FillAmount;
        m_UpgradeSequence = new Sequence()
            .Append(m_Row.ProgressRect.ScaleTo(m_BarScale, StepSeconds))
            .Append(m_Row.Fill(score, CountSeconds))
            .Append(m_Row.ProgressRect.ScaleTo(1, StepSeconds))
            .AppendCallback(ReleaseScore)
            .Append(m_Panel.Overall.Swell(true))
            // By now the car has the new level from the inventory.
            .AppendCallback(() => m_Panel.Overall.CountTo(m_Car.GetOverallScore(-1), CountSeconds))
            .AppendInterval(CountSeconds)
            .AppendCallback(() => GarageManager.Instance?.DoUpgradeEffect())
            .AppendInterval(HeldSeconds)
            .Append(m_Panel.Overall.Swell(false))
            .AppendCallback(End);
    }
}
