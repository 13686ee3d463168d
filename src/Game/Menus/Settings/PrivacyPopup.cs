using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>
/// The privacy text that the player agreed to at the first start: which data is stored, where, and how it is deleted.
/// </summary>
public sealed class PrivacyPopup : Popup
{
    public PrivacyPopup() : base(Window(1100, 500)) => Fill(
        CreateTitle("ID_PrivacyPolicy"), CreateCloseButton(),
        new Label { Anchor = Anchor.Fill, Margin = new Edges(42, 112, 42, 36), Wraps = true, AlignDown = 0, Color = Palette.Paper }
            .Localized("ID_PrivacyPolicyText"));
}
