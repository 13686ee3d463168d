using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Garage;

/// <summary>The driver beside the cars, in the chosen gear.</summary>
public sealed class GarageDriver(Component owner)
{
    public Character? Figure { get => field.OrNone(); private set; }

    /// <param name="place">The new position; null keeps the present one.</param>
    public void Show(SceneObject? place)
    {
        Figure ??= Create();
        if (Figure is not { } figure) return;
        figure.Object.Active = true;
        figure.SuitUp();
        if (place.Exists()) figure.Object.SetPlace(place.Position, place.Rotation);
    }

    public void Hide()
    {
        if (Figure is { } figure) figure.Object.Active = false;
    }

    public void SuitUp() => Figure?.SuitUp();

    private Character? Create()
    {
        if (ResourceManager.Instance.GameResources.CharacterPrefab is not { } template) return null;
        var figure = owner.Object.Scene!.Add(template.Copy(name: "GarageCharacter")).Get<Character>();
        figure?.Animate(Character.Animation.Idle);
        return figure;
    }
}
