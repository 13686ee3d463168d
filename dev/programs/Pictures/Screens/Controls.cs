/*
 * Keeps one view per steering mode, all from the same race, by switching the setting while it
 * runs.
 */
using Duneshift.Engine.Controls;

namespace Duneshift.Pictures;

/// <summary>The controls of each way to steer.</summary>
public sealed class Controls : RacePicture
{
    protected override void Drive(Player player)
    {
        SettingsManager.Instance.AutoTransmission = false;
        Input.Send(new InputEvent(InputKind.PointerMove));
        foreach (var mode in (SteeringMode[])[SteeringMode.Tilt, SteeringMode.Buttons, SteeringMode.Analog, SteeringMode.Wheel])
        {
            SettingsManager.Instance.SteeringMode = mode;
            // Gives the interface time to follow the setting before the view.
            player.Wait(1);
            player.KeepView();
        }
    }
}
