using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Garage;

/// <summary>Shown while the car in the room, or the road for the next challenge, is being downloaded.</summary>
public sealed class DownloadPanel : Element
{
    private const float DegreesPerSecond = -80;

    private bool m_Loading;

    public DownloadPanel()
    {
        Size = new Vector2(320, 84);
        Children =
        [
            new Plate { Anchor = Anchor.Fill, IsGlass = true },
            LoadingImage = new Image
            {
                Anchor = Anchor.Left, X = 50, Size = new Vector2(40), Icon = Icons.Wheel, Color = Palette.Orange,
            },
            LoadingText = new Label
            {
                Anchor = Anchor.Fill, Margin = new Edges(92, 0, 20, 0), FontSize = TextSize.Button, Weight = FontWeight.SemiBold,
            },
        ];
        InitPanel();
    }

    public Image LoadingImage { get; }

    public Label LoadingText { get; }

    public void InitPanel() => Shown = false;

    public void ShowPanel() => ShowPanel(Anchor.Center, Vector2.Zero);

    /// <param name="corner">The corner of the screen at which it stands.</param>
    /// <param name="position">Its position, from that corner.</param>
    public void ShowPanel(Anchor corner, Vector2 position)
    {
        (Anchor, Pivot, Position) = (corner, corner.Min, position);
        LoadingImage.Rotation = Vector3.Zero;
        LoadingText.Text = Text(AssetManager.Progress);
        m_Loading = Shown = true;
    }

    public void HidePanel() => m_Loading = Shown = false;

    protected override void OnFrame()
    {
        if (!m_Loading) return;
        // The download may also have been stopped or cut off.
        if (AssetManager.Progress == null)
        {
            HidePanel();
            return;
        }

        LoadingImage.Rotation += new Vector3(0, 0, DegreesPerSecond * Clock.Delta);
        if (Clock.Frame % 6 == 0) LoadingText.Text = Text(AssetManager.Progress);
    }

    private static string Text(float? progress) =>
        Localization.Localize("ID_Loading") + (progress is { } share ? $"... {Utility.TellShare(share)}" : "...");
}
