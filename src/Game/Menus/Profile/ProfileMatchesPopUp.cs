/*
 * Lists up to five duels in rows that are made once and filled anew for each player, with a text
 * in their place if there are none.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>A player's last five duels.</summary>
public sealed class ProfileMatchesPopUp : Popup
{
    private const int Most = 5;

    private readonly ProfilePanelOpponent[] m_Opponents = [.. Enumerable.Range(0, Most).Select(_ => new ProfilePanelOpponent())];
    private readonly Label m_Empty;

    public ProfileMatchesPopUp() : base(Window(640, 516))
    {
        // Widens the rows to the window's 640 less a margin of 42 on both sides.
        foreach (var row in m_Opponents) row.Size = row.Size with { X = 556 };
        Fill(
            CreateTitle("ID_LastMatches"), CreateCloseButton(),
            new Column { Dock = Anchor.TopLeft, Position = new Vector2(42, -108), Spacing = 4, Children = m_Opponents },
            m_Empty = new Label { Size = new Vector2(556, 40), Align = TextAlign.Center, Color = Palette.Ash }.Localized("ID_NoDuelsYet"));
    }

    /// <param name="matches">The newest first.</param>
    public void InitPanel(IReadOnlyList<MatchResultInfo> matches)
    {
        // Past the end of the list the row gets null, which clears what an earlier player left
        // there: with two matches, rows 2 to 4 are emptied.
        for (var i = 0; i < Most; i++) m_Opponents[i].SetInfo(matches.ElementAtOrDefault(i));
        m_Empty.Shown = matches.Count == 0;
    }
}
