using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>A button that leads to the driver's gear. An arrow points at it until it was pressed once.</summary>
public sealed class ProfileGearButton : MainButton
{
    private const float HighestArrow = 104;
    private const float LowestArrow = 64;

    private readonly Image m_TutorialArrow;

    public ProfileGearButton() => Add(m_TutorialArrow = new Image
    {
        Anchor = Anchor.Top, Size = new Vector2(64), Icon = Icons.Down, Color = Palette.Orange, Shown = false,
    });

    protected override void OnEnabled()
    {
        // The first page that it leads to.
        CharacterCustomizationPanel.ReadAhead(CustomizationType.Helmet);
        m_TutorialArrow.Shown = !Registry.CustomizationTutorialShown;
        if (!m_TutorialArrow.Shown) return;
        m_TutorialArrow.Y = HighestArrow;
        m_TutorialArrow.MoveYTo(LowestArrow, 0.3f).Loop(-1, LoopKind.Yoyo);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tweening.Kill(m_TutorialArrow);
    }

    protected override void OnUsed()
    {
        Registry.CustomizationTutorialShown = true;
        IngarageUI.Instance!.OpenGear();
    }
}
