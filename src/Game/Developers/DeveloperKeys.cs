using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Developers;

/// <summary>
/// Keys for developers, in every scene; they only work for administrators. F1 saves a screenshot, F2 hides the interface,
/// Control+F2 leaves only the garage's car, and F10 opens the console.
/// </summary>
public sealed class DeveloperKeys : Component
{
    private const uint CarAlone = 1 << 11;

    private (uint Layers, ClearMode Clear, Vector4 Color) m_RoomView;

    static DeveloperKeys() => HostReset.Register(() => IconScreenshotBackground = new Vector4(1, 0, 1, 1));

    /// <summary>The background color while only the car is shown.</summary>
    public static Vector4 IconScreenshotBackground { get; set; } = new(1, 0, 1, 1);

    public ConsolePanel Console { get; } = new();

    /// <summary>Creates the keys once for the whole run.</summary>
    public static DeveloperKeys Init()
    {
        var place = new SceneObject("Developers");
        var keys = place.Add<DeveloperKeys>();
        place.KeepAcrossLoads();
        keys.Console.Object.KeepAcrossLoads();
        return keys;
    }

    protected override void OnFrame()
    {
        if (!OnlineServicePF.IsAdmin) return;
        if (Input.WasPressed(Key.F10)) Console.Toggle();
        if (Input.WasReleased(Key.F1)) Screen.Photograph(Save);
        if (!Input.WasPressed(Key.F2)) return;
        if (Input.IsDown(Key.LeftControl)) ShowCarAlone();
        else HideInterface();
    }

    private static void HideInterface()
    {
        if (((Canvas?)IngarageUI.Instance ?? IngameUI.Instance) is { } canvas) canvas.Alpha = canvas.Alpha > 0 ? 0 : 1;
    }

    private static void Save(int width, int height, byte[] pixels)
    {
        var name = DateTime.Now.ToString("yyyy-MM-dd-HH-mm-ss", CultureInfo.InvariantCulture) + ".png";
        if (DataFolder.File(name) is not { } file) return;
        File.WriteAllBytes(file, PictureFile.Write(width, height, pixels));
        Log.Info($"The picture was kept as {file}.");
    }

    /// <summary>Shows only the car, for cut-out pictures. Pressed again, it restores the room.</summary>
    private void ShowCarAlone()
    {
        if (GarageManager.Instance?.Cameras.Main is not { } eye) return;
        if (eye.Layers == CarAlone)
        {
            (eye.Layers, eye.Clear, eye.ClearColor) = m_RoomView;
            return;
        }

        m_RoomView = (eye.Layers, eye.Clear, eye.ClearColor);
        (eye.Layers, eye.Clear, eye.ClearColor) = (CarAlone, ClearMode.Color, IconScreenshotBackground);
    }
}
