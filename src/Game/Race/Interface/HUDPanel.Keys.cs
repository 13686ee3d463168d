using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>Keys and gamepad buttons that act once.</summary>
public sealed partial class HUDPanel
{
    /// <summary>Closes what lies on top, else pauses or resumes.</summary>
    public void GoBack()
    {
        if (IngameUI.ApprovePanel.IsOpen)
        {
            IngameUI.ApprovePanel.OnNoPressed();
        }
        else if (IngameUI.SettingsPanel.IsOpen)
        {
            IngameUI.SettingsPanel.Close();
            if (GameManager.GameMode == EnGameMode.Multi) IngameUI.MultiplayerPauseBG.Shown = false;
            else PauseText.Shown = true;
        }
        else if (GameManager.GameMode == EnGameMode.Multi)
        {
            OpenQuitDialog();
        }
        else if (Race?.RaceState == EnRaceState.Paused)
        {
            OnResumePressed();
        }
        else if (IsRunning)
        {
            OnPausePressed();
        }
    }

    private void TakeKeys()
    {
        // Over the pause screen or the continue offer the same buttons choose what is marked.
        if (Focus.IsTyping || UserCar == null || !m_Driving.Shown) return;
        if (Input.WasReleased(Key.H) || Input.WasReleased(Key.PadWest)) UserCar.Horn();
        if (Input.WasPressed(Key.N) || Input.WasPressed(Key.PadSouth)) OnNitroClick();
        if (Input.WasReleased(Key.A) || Input.WasReleased(Key.PadRightShoulder)) UserCar.ShiftUp();
        if (Input.WasReleased(Key.Z) || Input.WasReleased(Key.PadLeftShoulder)) UserCar.ShiftDown();
    }
}
