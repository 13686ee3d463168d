using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

public sealed partial class GameCar
{
    /// <summary>The catalogue's entry of this car.</summary>
    [NotTemplateData]
    public CarRepoItem? RepoItem { get; set; }
}
