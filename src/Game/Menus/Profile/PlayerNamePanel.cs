using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A player's name beside the picture, with flag and level where they are known.</summary>
public sealed class PlayerNamePanel : Element
{
    private readonly Label m_Name;
    private readonly Image m_Flag;
    private readonly NumberLabel m_Level;
    private readonly ProgressBar m_Progress;
    private readonly Element m_Standing;

    public PlayerNamePanel()
    {
        Size = new Vector2(600, 40);
        Children =
        [
            m_Name = new Label { Anchor = Anchor.Fill, Weight = FontWeight.Bold },
            m_Standing = new Row
            {
                Anchor = Anchor.BottomLeft, Pivot = new Vector2(0, 1), Y = -18, Spacing = 20, Shown = false,
                Children =
                [
                    m_Flag = new Image { Size = new Vector2(45, 30), Radius = 4, Covers = true },
                    m_Level = new NumberLabel { Size = new Vector2(40, 30), FontSize = TextSize.Row },
                    m_Progress = new ProgressBar { Size = new Vector2(200, 10) },
                ],
            },
        ];
    }

    /// <summary>Shows the name in the size of a title.</summary>
    public bool IsTitle
    {
        init => (m_Name.FontSize, m_Name.Weight, m_Name.Leans) = (TextSize.Title, FontWeight.ExtraBold, value);
    }

    /// <summary>The width of the name as drawn.</summary>
    public float NameWidth => MathF.Min(m_Name.TextExtent.X, m_Name.Width);

    public void UpdatePanel(DriverName playerName)
    {
        m_Standing.Shown = false;
        m_Name.Text = $"{playerName}";
    }

    /// <param name="playerName">The name as the player has chosen it.</param>
    /// <param name="xp">The player's experience, from which the level follows.</param>
    /// <param name="countryUn">The country's numeric code; 0 or less shows no flag.</param>
    public void UpdatePanel(DriverName playerName, int xp, int countryUn)
    {
        UpdatePanel(playerName);
        m_Standing.Shown = true;
        m_Flag.Texture = CountryManager.Instance.GetFlag(countryUn);
        m_Flag.Shown = m_Flag.Texture != null;
        m_Level.Value = Utility.GetLevel(xp, out var share, out _, out _);
        m_Level.Size = m_Level.Size with { X = 20 + 18 * $"{m_Level.Value}".Length };
        m_Progress.Value = (float)share;
    }
}
