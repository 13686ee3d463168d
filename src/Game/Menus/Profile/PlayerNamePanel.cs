using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A player's name beside the picture.</summary>
public sealed class PlayerNamePanel : Element
{
    private const int LongestName = 15;

    private readonly Label m_Name;

    public PlayerNamePanel()
    {
        Size = new Vector2(600, 40);
        Add(m_Name = new Label { Anchor = Anchor.Fill, Weight = FontWeight.Bold });
    }

    public void UpdatePanel(string playerName) =>
        m_Name.Text = RichText.Escape(playerName.Length > LongestName ? playerName[..LongestName] : playerName);
}
