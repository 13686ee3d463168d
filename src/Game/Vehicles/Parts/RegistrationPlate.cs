using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>A licence plate, with a standard design until the player has chosen a text.</summary>
public sealed class RegistrationPlate : Component
{
    public SceneObject? Stock;
    public SceneObject? Custom;
    public WorldText? Text;

    private string? m_Text;

    /// <summary>Puts a plate on every anchor.</summary>
    public static List<RegistrationPlate> CreateAt(IEnumerable<SceneObject> anchors)
    {
        var plates = new List<RegistrationPlate>();
        if (ResourceManager.Instance.GameResources.RegistrationPlatePrefab is not { } template) return plates;
        foreach (var anchor in anchors)
        {
            if (!anchor.Exists()) continue;
            var plate = template.Copy(anchor);
            plate.SetLayerBelow(anchor.Layer);
            if (plate.Get<RegistrationPlate>() is { } component) plates.Add(component);
        }

        return plates;
    }

    /// <summary>Sets the text, even before the plate was first shown.</summary>
    public void SetText(string? text)
    {
        m_Text = text;
        if (Text.Exists()) Text.Text = text ?? "";
        if (string.IsNullOrEmpty(text)) ActivateStock();
        else ActivateCustom();
    }

    public void ActivateStock() => Show(Stock, Custom);

    public void ActivateCustom() => Show(Custom, Stock);

    protected override void OnCreated() => SetText(m_Text);

    private static void Show(SceneObject? shown, SceneObject? hidden)
    {
        if (shown.Exists()) shown.Active = true;
        if (hidden.Exists()) hidden.Active = false;
    }
}
