using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Garage;

/// <summary>Keeps one of the two rooms loaded beside the garage's own scene.</summary>
public sealed class GarageRooms
{
    private const int FewestPictures = 35;
    private const int EnoughPictures = 50;
    private const int SecondsOfJudgement = 5;

    private Scene? m_CurrentLoadedGarageScene;

    public void Open(string name, QualityStage stage)
    {
        if (m_CurrentLoadedGarageScene?.Name == name) return;
        if (m_CurrentLoadedGarageScene is { } other) SceneLoader.Unload(other);
        QualityManager.Instance.InitializeQuality(stage, FewestPictures, EnoughPictures, SecondsOfJudgement, setQuality: false);
        QualityManager.Instance.RestartFpsTimer();
        m_CurrentLoadedGarageScene = SceneLoader.LoadAdditive(name);
    }
}
