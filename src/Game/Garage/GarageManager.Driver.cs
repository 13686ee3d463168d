using Duneshift.Game.Catalogues;
using Duneshift.Game.StartUp;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Garage;

/// <summary>The driver, and the stage on which he is dressed.</summary>
public sealed partial class GarageManager
{
    /// <summary>The driver's figure, which the gear editor dresses.</summary>
    public Character? CharacterCustomization => m_Driver.Figure;

    public bool IsInCharacterCustomization => m_GearStage.IsOpen;

    public void EnterCharacterCustomization()
    {
        m_Driver.Show(null);
        m_GearStage.Enter(CharacterCustomization);
    }

    public void ExitCharacterCustomization()
    {
        m_GearStage.Exit();
        if (CarDealer != null) m_Driver.Hide();
        SuitUpCharacter();
    }

    public void ChangeCharacterCustomizationCam(CustomizationType customizationType) => m_GearStage.Show(customizationType);

    public void RotateCharacterCustomization(float dx) => m_GearStage.Rotate(dx);

    /// <summary>Dresses the driver everywhere in what the player chose to wear.</summary>
    public void SuitUpCharacter()
    {
        m_Driver.SuitUp();
        GeneralManager.Instance?.ProfileCharacter?.SuitUp();
    }

    /// <summary>Changes the gear in the profile's picture.</summary>
    public static void SetProfileCharacter(int helmet, int suit, int glove)
    {
        if (GeneralManager.Instance?.ProfileCharacter is { } figure) (figure.Helmet, figure.Suit, figure.Glove) = (helmet, suit, glove);
    }
}
