/*
 * Describes a farmland map: its plants and their seasonal colours, the shape of the ground, and
 * what stands beside the road. The constructor prepares materials and things once; Decorate then
 * scatters those things over a stage. Stand takes each height from Height, so objects follow the
 * ground when its formula changes. The road itself is kept level at height zero, and the rails
 * rely on that.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Plants;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps;

/// <summary>Hedges, orchards and fields under a wide sky: the road to learn on.</summary>
internal sealed class Countryside : Landscape
{
    private readonly Thing[] m_Trees;
    private readonly Thing m_Hedge;
    private readonly Thing m_Grass;
    private readonly Thing m_Flowers;
    private readonly Thing m_Bush;
    private readonly Thing m_Rail;
    private readonly Thing m_Post;

    public Countryside(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        // The names given to AddPlants are the ones by which the trees, hedges and tufts below
        // choose their material. Needles keep one colour through the year.
        AddPlants("Leaves", Season.Winter, (material, season) => material
            .Set("LeafColor", Color(season, (7, 15, 3), (42, 11, 2), (13, 9, 6)))
            .Set("OtherLeafColor", Color(season, (13, 19, 3.5f), (50, 27, 3), (13, 9, 6))));
        AddPlants("Needles", null, (material, _) => material
            .Set("LeafColor", Color(4.5f, 10, 4)).Set("OtherLeafColor", Color(6, 12, 4)));
        AddPlants("Grass", null, (material, season) => material
            .Set("LeafColor", Color(season, (15, 21, 5), (29, 24, 8), (34, 29, 18)))
            .Set("OtherLeafColor", Color(season, (20, 24, 6), (33, 25, 8), (36, 31, 20)))
            .Set("WoodColor", Color(season, (75, 62, 20), (60, 30, 10), (34, 29, 18))));
        m_Trees =
        [
            Nursery.Tree("Oak", Trees.Broadleaf(3, 11, 9.5f, 0.26f, 9), "Leaves"),
            Nursery.Tree("Lime", Trees.Broadleaf(8, 9, 6.4f, 0.24f), "Leaves"),
            Nursery.Tree("Apple", Trees.Broadleaf(15, 4.6f, 4.4f, 0.3f, 6), "Leaves"),
            Nursery.Tree("Poplar", Trees.Column(4, 15, 3.6f), "Leaves"),
            Nursery.Tree("Willow", Trees.Weeping(5, 9, 9), "Leaves"),
            Nursery.Tree("Spruce", Trees.Spruce(6, 12, 5.4f), "Needles"),
        ];
        // Four units long, like the rail below; Decorate sets both in steps of 4, so length and
        // step must change together.
        m_Hedge = new Thing("Hedge", Undergrowth.Hedge(2, 4, 1.5f, 1.3f), "Leaves") { Far = (Undergrowth.FarHedge(4, 1.5f), 45), CastsShadow = false };
        m_Bush = new Thing("Bush", Undergrowth.Bush(5, PlantCell.Leaves, 1.5f), "Leaves") { Reach = 150, CastsShadow = false };
        m_Grass = new Thing("Grass", Undergrowth.Tuft(2, PlantCell.Grass, 1.1f, 0.62f), "Grass") { Reach = 55, CastsShadow = false, IsReflected = false, Detail = Detail.Low };
        m_Flowers = new Thing("Flowers", Undergrowth.Tuft(3, PlantCell.Flowers, 1, 0.6f), "Grass") { Reach = 45, CastsShadow = false, IsReflected = false, Detail = Detail.Medium };
        m_Rail = new Thing("Rail", RoadSide.Rail(4, 0x6B4A30), "Steel") { Far = (RoadSide.FarRail(4, 0x6B4A30), 40) };
        m_Post = new Thing("Post", RoadSide.Post(), "Furniture") { Reach = 160 };
        FinishPlants();
    }

    public override float Height(float x, float z, int stage)
    {
        var away = MathF.Abs(x);
        if (away < 7.4f) return 0;
        // The weights add up to 1, so the sum stays within the range of a single wave. The shift
        // by x keeps the hills from running straight across the road.
        var roll = 0.5f * Wave(z, 7, x * 0.05f) + 0.3f * Wave(z, 17, x * 0.11f + 1) + 0.2f * Wave(z, 41, x * 0.3f);
        // Sinks from the verge to -0.5 between 9.5 and 10, and is level again at 13. It starts
        // from zero at 7.4, so no step appears beside the flat strip.
        var ditch = -0.5f * Smooth(7.4f, 9.5f, away) * (1 - Smooth(10, 13, away));
        // Low swells grow in up to 45 from the road, high hills from there to 230. Where roll is
        // 0, the ground reaches 1.5 and finally 18.5.
        return ditch + Smooth(11, 45, away) * (1.5f + roll * 1.8f) + Smooth(45, 230, away) * (17 + roll * 12);
    }

    public override Vector4 Soil(float x, float z, int stage) =>
        base.Soil(x, z, stage) with { Z = Smooth(19, 23, MathF.Abs(x)) };

    protected override void DressGround(Material material, Season season) => material
        .Set("FirstColor", Color(season, (8, 13, 3), (16, 15, 4), (20, 18, 12)))
        .Set("SecondColor", Color(season, (17, 19, 6), (24, 18, 6), (24, 21, 14)))
        .Set("ThirdColor", Color(season, (22, 19, 8), (32, 15, 4), (22, 19, 12)))
        .Set("BareColor", Color(23, 20, 15.5f))
        .Set("Snow", season == Season.Winter ? 1 : 0);

    protected override void Decorate(StageBuilder stage, int number, Dice dice)
    {
        void Stand(Thing thing, float x, float z, float yaw, float scale) =>
            stage.Place(thing, new Vector3(x, Height(x, z, number), z), yaw, scale, dice.Range(0, 1));

        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += 4)
        {
            stage.Place(m_Rail, new Vector3(StageBuilder.BarrierFace, 0, z));
            // Turned by 180 degrees, a rail extends towards -z, so it is placed at the far end of
            // its stretch, z + 4.
            stage.Place(m_Rail, new Vector3(-StageBuilder.BarrierFace, 0, z + 4), 180);
        }

        for (var z = -StageBuilder.Half + 12.5f; z < StageBuilder.Half; z += 25)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Stand(m_Post, side * 6.75f, z, 0, 1);

        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The hedge has gaps where the wave is low. Side and stage number shift the wave, so
            // the gaps differ between both sides and from stage to stage.
            for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += 4)
                if (Wave(z, 5, side * 2 + number) > -0.3f) Stand(m_Hedge, side * 13.5f, z, 0, 1);
            // Below(2) limits the trees at the roadside to the first entries of m_Trees, oak and
            // lime, so the order of that array matters.
            for (var z = -StageBuilder.Half + 3; z < StageBuilder.Half; z += 13)
                if (Wave(z, 6, side + number) > 0.1f) Stand(m_Trees[dice.Below(2)], side * dice.Range(9.6f, 11.5f), z + dice.Range(-3, 3), Turn(dice), dice.Range(0.75f, 1.05f));
        }

        for (var i = 0; i < 300; i++)
        {
            // The power draws trees towards the road: a roll of 0.5 gives 16 + 0.39 * 120, about
            // 63, instead of 76.
            var x = dice.Side() * (16 + MathF.Pow(dice.Range(0, 1), 1.35f) * 120);
            var z = dice.Range(-StageBuilder.Half, StageBuilder.Half);
            // Two waves mark out clearings, in which only about one tree in five is kept. Skipped
            // tries are not repeated, so fewer than 300 trees may stand.
            if (MathF.Sin(z * 0.05f + x * 0.04f) + MathF.Sin(z * 0.021f + 2) < -0.25f && !dice.Chance(0.2f)) continue;
            Stand(dice.Pick(m_Trees), x, z, Turn(dice), dice.Range(0.75f, 1.25f));
        }

        for (var i = 0; i < 260; i++)
            Stand(m_Bush, dice.Side() * (10 + MathF.Pow(dice.Range(0, 1), 1.7f) * 50), dice.Range(-500, 500), Turn(dice), dice.Range(0.5f, 1.2f));
        // Every ninth is a flower, which makes 1000 flowers and 8000 tufts of grass. The power
        // crowds them at the verge, where they are seen closest.
        for (var i = 0; i < 9000; i++)
            Stand(i % 9 == 0 ? m_Flowers : m_Grass, dice.Side() * (7.3f + MathF.Pow(dice.Range(0, 1), 1.7f) * 13), dice.Range(-500, 500), dice.Range(0, 360), dice.Range(0.45f, 1.1f));
    }

    /// <summary>Far trees are flat cards across the road: near ones may only turn a little, or right round.</summary>
    private static float Turn(Dice dice) => dice.Range(-22, 22) + (dice.Chance(0.5f) ? 180 : 0);

    /// <summary>
    /// Takes percentages: (7, 15, 3) becomes (0.07, 0.15, 0.03), with the fourth component at 1.
    /// </summary>
    private static Vector4 Color(float red, float green, float blue) => new Vector4(red, green, blue, 100) / 100;

    private static Vector4 Color(Season season, (float, float, float) summer, (float, float, float) autumn, (float, float, float) winter)
    {
        // Any season other than summer and autumn gets the winter colours.
        var (red, green, blue) = season switch { Season.Summer => summer, Season.Autumn => autumn, _ => winter };
        return Color(red, green, blue);
    }
}
