/*
 * Shows a player's keys in a row, one item for each room in the profile.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>A player's keys for each room.</summary>
public sealed class ProfileKeysPopUp : Popup
{
    private const int Rooms = 6;

    private readonly ProfileKeyItem[] m_Keys = [.. Enumerable.Range(0, Rooms).Select(_ => new ProfileKeyItem(hasTitle: true))];

    public ProfileKeysPopUp() : base(Window(1152, 430)) => Fill(
        CreateTitle("ID_Keys"), CreateCloseButton(),
        new Row { Dock = Anchor.TopLeft, Position = new Vector2(40, -114), Spacing = 12, Children = m_Keys });

    public void InitPanel(Profile profile)
    {
        // InitItem only ever shows an item, so those of the last player have to be hidden first.
        foreach (var key in m_Keys) key.Shown = false;
        // Zip ends with the shorter side: two entries fill two items, and a seventh would be left
        // out.
        foreach (var (key, (room, count)) in m_Keys.Zip(profile.keyTrophies)) key.InitItem(room, count);
    }
}
