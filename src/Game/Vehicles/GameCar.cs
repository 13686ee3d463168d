using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles;

/// <summary>A car that somebody drives.</summary>
public sealed partial class GameCar : Component;
