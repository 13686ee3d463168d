using Duneshift.Engine.Interface;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Menus;

/// <summary>How far it is to the finish of the first race.</summary>
public sealed class TutorialRadarPanel : Element
{
    private readonly float m_RadarHeight = 406;
    private readonly float m_RadarWidth = 60;

    /// <summary>Where the road begins.</summary>
    private const float Start = 2000;

    private const float RoadHalfWidth = 6;

    public TutorialRadarPanel()
    {
        (Anchor, Pivot, Size, Shown) = (Anchor.Left, new Vector2(0, 0.5f), new Vector2(200, m_RadarHeight + 90), false);
        Children =
        [
            RadarImage = new Plate
            {
                IsGlass = true, Anchor = Anchor.AlongLeft, Pivot = new Vector2(0, 0.5f), X = 36,
                Size = new Vector2(m_RadarWidth + 30, 0),
            },
            new Image
            {
                Anchor = Anchor.TopLeft, Position = new Vector2(81, -24), Size = new Vector2(34), Icon = Icons.Flag,
                Color = Palette.Orange,
            },
            PlayerRadar = new RadarPlayer { Anchor = Anchor.BottomLeft, Pivot = new Vector2(0.2f, 0.5f) },
        ];
    }

    public RadarPlayer PlayerRadar { get; }

    public Element RadarImage { get; }

    public void InitPanel()
    {
        PlayerRadar.InitRadar(Localization.Localize("ID_You", GuiLocalize.CaseType.AllUpper), isPlayer: true);
        X = AspectRatioHandler.Instance?.GetNotchXDif() ?? 0;
        Shown = true;
    }

    protected override void OnArrange() => RadarRoom.Fit(this);

    protected override void OnFrame()
    {
        if (GameManager.Instance is not { UserCar: { } car, FinishLine: { } finish }) return;
        var share = MathF.Abs(car.Position.Z + Start) / MathF.Abs(finish.Position.Z + Start);
        PlayerRadar.Position = new Vector2(81 + m_RadarWidth * 0.5f * car.Position.X / RoadHalfWidth, 36 + m_RadarHeight * Math.Min(1, share));
    }
}
