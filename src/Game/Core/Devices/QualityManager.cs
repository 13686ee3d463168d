using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Devices;

/// <summary>
/// Keeps a graphics quality for the race, the garage and the dealer each, and raises or lowers it by the frame rate that the
/// device reaches there.
/// </summary>
public sealed class QualityManager : Manager<QualityManager>
{
    /// <summary>The most changes in one visit, so that the picture doesn't keep changing.</summary>
    private const int MostUpdates = 4;

    /// <summary>The levels already used in each stage: the quality is raised to each at most once in a run.</summary>
    private readonly List<Quality>[] m_QualitiesUsed = [[], [], []];

    private QualityStage m_QualityStage;
    private int m_DowngradeFPS = 40;
    private int m_UpgradeFPS = 55;
    private int m_FpsCheckMinInterval;
    private int m_QualityUpdateCounter;
    private bool m_RunFpsTimer;
    private double m_FpsTimer;
    private long m_FpsCounter;
    private double m_LastSeconds;
    private long m_LastPictures;

    /// <summary>Raised whenever the quality is set.</summary>
    public event Action<Quality>? OnQualityUpdated;

    [NotTemplateData]
    public Quality QualityLevel
    {
        get;
        set
        {
            field = value;
            switch (m_QualityStage)
            {
                case QualityStage.Ingame: Registry.Quality = value; break;
                case QualityStage.Garage: Registry.GarageQuality = value; break;
                case QualityStage.Dealer: Registry.DealerQuality = value; break;
            }

            OnQualityUpdated?.Invoke(value);
            if (m_QualityStage == QualityStage.Ingame) PictureQuality.Level = (int)value;
        }
    } = Quality.Low;

    /// <summary>Enters a stage, with its limits in frames per second at 60 Hz and the least seconds to measure before a change.</summary>
    public void InitializeQuality(QualityStage qualityStage, int downFps, int upFps, int fpsCheckMinInterval, bool setQuality)
    {
        m_QualityStage = qualityStage;
        if (setQuality) InitQualityLevel();
        m_DowngradeFPS = downFps;
        m_UpgradeFPS = upFps;
        m_FpsCheckMinInterval = fpsCheckMinInterval;
        m_QualityUpdateCounter = 0;
    }

    /// <summary>Applies what is stored for the current stage.</summary>
    public void InitQualityLevel() => QualityLevel = m_QualityStage switch
    {
        QualityStage.Garage => Registry.GarageQuality,
        QualityStage.Dealer => Registry.DealerQuality,
        _ => Registry.Quality,
    };

    public void RestartFpsTimer()
    {
        m_RunFpsTimer = true;
        (m_FpsTimer, m_FpsCounter) = (0, 0);
        Remember();
    }

    public float GetAverageFPS() => m_FpsTimer > 0 ? (float)(m_FpsCounter / m_FpsTimer) : 0;

    /// <summary>The time that the average covers.</summary>
    public double GetMeasuredSeconds() => m_FpsTimer;

    /// <summary>
    /// Changes the quality if the frame rate since <see cref="RestartFpsTimer"/> demands it, and stops measuring.
    /// </summary>
    public void CheckAndUpdateQuality()
    {
        if (FindTarget() is { } target && m_QualityUpdateCounter < MostUpdates && m_FpsTimer > m_FpsCheckMinInterval)
        {
            m_QualityUpdateCounter++;
            if (target > QualityLevel) m_QualitiesUsed[(int)m_QualityStage].Add(target);
            QualityLevel = target;
            Preferences.Flush();
        }

        m_RunFpsTimer = false;
        (m_FpsTimer, m_FpsCounter) = (0, 0);
    }

    protected override void OnFrame()
    {
        // The frame rate of a paused game says nothing about the stage.
        if (m_RunFpsTimer && Clock.Scale > 0)
        {
            m_FpsTimer += DrawRate.Seconds - m_LastSeconds;
            m_FpsCounter += DrawRate.Pictures - m_LastPictures;
        }

        Remember();
    }

    private Quality? FindTarget()
    {
        var average = DrawRate.OnUsualDisplay(GetAverageFPS());
        if (QualityLevel > Quality.Lowest && average < m_DowngradeFPS) return QualityLevel - 1;
        var better = QualityLevel + 1;
        var mayStepUp = QualityLevel < Quality.High && average > m_UpgradeFPS
            && !m_QualitiesUsed[(int)m_QualityStage].Contains(better);
        return mayStepUp ? better : null;
    }

    private void Remember() => (m_LastSeconds, m_LastPictures) = (DrawRate.Seconds, DrawRate.Pictures);
}
