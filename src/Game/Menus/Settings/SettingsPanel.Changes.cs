/*
 * Carries settings between the panel's controls and the places that keep them. ShowSettings fills
 * the controls from SettingsManager, and the Choose and Pressed handlers write a change back and
 * report it to Analytics. The flag is different: its value goes to the online services, and
 * m_FlagWish bridges the time until they answer. Steering choices are positions in
 * m_SteeringModes, so that list must be set before the icons, the selection and the names are
 * derived from it.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Menus;

/// <summary>The settings that each control changes.</summary>
public sealed partial class SettingsPanel
{
    /// <summary>
    /// Tilt has to stay first, because ShowSettings drops it by cutting off the first element.
    /// </summary>
    private static readonly SteeringMode[] m_AllSteeringModes = [SteeringMode.Tilt, SteeringMode.Buttons, SteeringMode.Analog, SteeringMode.Wheel];
    /// <summary>
    /// Indexed by the number of the SteeringMode, not by the position in the list on show, so the
    /// order must match the enum's values.
    /// </summary>
    private static readonly Icon[] m_SteeringIcons = [Icons.Tilt, Icons.Keys, Icons.Stick, Icons.Wheel];

    /// <summary>The steering modes that the player's devices support.</summary>
    private SteeringMode[] m_SteeringModes = m_AllSteeringModes;

    /// <summary>The last state of the flag's switch, and how many changes of it the services still have to answer.</summary>
    private (bool IsShown, int Presses) m_FlagWish;

    private static SettingsManager Settings => SettingsManager.Instance;

    /// <summary>
    /// While an answer is pending, the player's last press counts rather than the stored setting,
    /// which may still be the old one.
    /// </summary>
    private bool ShowsFlag => m_FlagWish.Presses > 0 ? m_FlagWish.IsShown : Settings.ShowFlag;

    /// <summary>Only some gamepads can be tilted. The mode is also listed if it is already chosen.</summary>
    private static bool HasTilt => Input.Tilt != null || Settings.SteeringMode == SteeringMode.Tilt;

    /// <summary>Shows the name of the language in that language.</summary>
    public void UpdateLocalization() => LanguageText.Text =
        Localization.Localize("ID_" + Localization.Instance.CurrentLanguage, GuiLocalize.CaseType.TitleCase);

    /// <summary>Updates all controls with the present settings.</summary>
    public void ShowSettings()
    {
        foreach (var (toggle, isOn) in m_Switches) toggle.Init(isOn());
        m_VibrationRow.Shown = Input.HasGamepad;
        SpeedUnitChoice.Selected = (int)Settings.SpeedUnit;
        // Option 0 is automatic and 1 is manual, in the order in which NameOptions lists the
        // texts. The throttle uses the same order.
        TransmissionChoice.Selected = Settings.AutoTransmission ? 0 : 1;
        ThrottleChoice.Selected = Settings.AutoThrottle ? 0 : 1;
        // HasTilt is also true when tilt is the present mode, so shortening the list can't remove
        // the selected one.
        m_SteeringModes = HasTilt ? m_AllSteeringModes : m_AllSteeringModes[1..];
        SteeringChoice.OptionIcons = Array.ConvertAll(m_SteeringModes, mode => m_SteeringIcons[(int)mode]);
        // The position can differ from the mode's number: without tilt, Buttons is at 0 and Wheel
        // at 2.
        SteeringChoice.Selected = Array.IndexOf(m_SteeringModes, Settings.SteeringMode);
        NameOptions();
    }

    private static void OnDeleteAccountPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngarageUI.Instance!.OpenDeleteAccountPanel();
    }

    private static void OnRestorePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IAPManager.Instance.RestoreTransaction();
    }

    private static void ChooseSound(bool on)
    {
        Settings.SoundOn = on;
        Analytics.Instance.SendSoundChanged(on);
    }

    private static void ChooseSfx(bool on)
    {
        Settings.SfxOn = on;
        Analytics.Instance.SendSfxChanged(on);
    }

    private static void ChooseMirrors(bool on)
    {
        // From now on the player's choice applies, not the one that depends on the graphics quality.
        Registry.MirrorsChanged = true;
        Settings.MirrorsOn = on;
        Analytics.Instance.SendMirrorsChanged(on);
    }

    /// <summary>This choice is stored by the services, since the flag is shown to other players.</summary>
    private void ChooseShowFlag(bool show)
    {
        Analytics.Instance.SendFlagChanged(show);
        if (!OnlineServicePF.IsLoggedIn())
        {
            // Without a login nothing is sent, so the switch goes back to the stored setting.
            ShowFlagButton.Init(Settings.ShowFlag);
            return;
        }

        // Counted before the request is sent, so that even an immediate answer finds its press
        // included.
        m_FlagWish = (show, m_FlagWish.Presses + 1);
        OnlineServicePF.UpdateShowFlag(show, () =>
        {
            // Only the last outstanding answer sets the switch. After two quick presses the first
            // answer lowers the count from 2 to 1 and changes nothing, so the switch doesn't jump
            // back; the second reaches 0 and shows what the settings then hold.
            if (--m_FlagWish.Presses == 0) ShowFlagButton.Init(Settings.ShowFlag);
        });
    }

    private static void OnSpeedUnitPressed(SpeedUnit unit)
    {
        Registry.SpeedUnitSet = true;
        Settings.SpeedUnit = unit;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendSpeedUnitChanged(unit);
    }

    private static void OnTransmissionPressed(bool isAutomatic)
    {
        Settings.AutoTransmission = isAutomatic;
        SoundManager.Instance.PlayButtonClick();
        // The event gets true for manual, whereas the throttle's event gets true for automatic.
        Analytics.Instance.SendTranmissionChanged(!isAutomatic);
    }

    private static void OnThrottlePressed(bool isAutomatic)
    {
        TutorialManager.Instance.IsAutoThrottleNew = isAutomatic;
        Settings.AutoThrottle = isAutomatic;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendAutothrottleChanged(isAutomatic);
    }

    private static void OnSteeringPressed(SteeringMode mode)
    {
        Settings.SteeringMode = mode;
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendControllerChanged(mode);
    }

    private void OnPrivacyPolicyPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        m_PrivacyPopup.UpdatePanel(true);
    }

    private void OnLanguageLeftPressed() => ChangeLanguage(ResourceManager.Instance.GetPreviousSupportedLanguage());

    private void OnLanguageRightPressed() => ChangeLanguage(ResourceManager.Instance.GetNextSupportedLanguage());

    private void ChangeLanguage(LanguageSetting language)
    {
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendLanguageChanged();
        // Has to be set before the two updates below, which look up their texts in the current
        // language. The enum's name is stored as text and also forms the key of the language's own
        // name.
        Localization.Instance.CurrentLanguage = $"{language}";
        Registry.LanguageSetting = language;
        UpdateLocalization();
        NameOptions();
    }

    /// <summary>
    /// Called for a new language as well as for new settings, since the options hold finished
    /// texts. The steering names follow m_SteeringModes and so line up with the icons, with keys
    /// made from the mode's name, such as ID_Tilt.
    /// </summary>
    private void NameOptions()
    {
        SpeedUnitChoice.Options = [Localization.Localize("ID_Kmh"), Localization.Localize("ID_Mph")];
        TransmissionChoice.Options = ThrottleChoice.Options = [Localization.Localize("ID_Auto"), Localization.Localize("ID_Manual")];
        SteeringChoice.Options = Array.ConvertAll(m_SteeringModes, mode => Localization.Localize($"ID_{mode}"));
    }
}
