/*
 * Builds the seaside road: it shapes the ground, colours the materials and dresses each numbered
 * stage. The constructor registers the materials and prepares plants, lamps, rocks and birds once,
 * and Decorate then places these shared pieces on a site. Height, Soil and Cover answer for a
 * position and a stage number, so they have to agree with what Decorate puts there: the lighthouse
 * stands on the hill that Headland adds, and one list of gallery starts feeds the buildings, the
 * roofs and the shade. The road runs along z with its middle at x 0, land at negative x and sea at
 * positive x.
 */
using Duneshift.Content.Maps.Animals;
using Duneshift.Content.Maps.Buildings;
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Maps.Plants;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Landscapes;

/// <summary>A road cut into the cliffs: rock and white houses on the left, the open sea on the right.</summary>
internal sealed class Coast : Landscape
{
    /// <summary>
    /// The road lies at 0, so the sea is 7 below it. Past the shore the ground settles near -10.65
    /// in Height, which leaves about 3.65 of water above the bed.
    /// </summary>
    public const float SeaLevel = -7;

    /// <summary>
    /// Stage numbers as they reach Height, Cover and Decorate. Any other number gets the promenade,
    /// through the default case in Decorate, with neither headland nor galleries.
    /// </summary>
    private const int Lighthouse = 0, Village = 1, Galleries = 2, Funfair = 3, Pines = 4;
    /// <summary>
    /// Length along z of one gallery. The mesh, the roof range and the shade in Cover are derived
    /// from it, so they change together.
    /// </summary>
    private const float GalleryLength = 84;

    /// <summary>
    /// The z at which each gallery starts. With a length of 84 the first covers -300 to -216 and
    /// the next begins at -120, so they don't overlap.
    /// </summary>
    private static readonly float[] m_Galleries = [-300, -120, 70, 260];

    private readonly Thing m_Pine;
    private readonly Thing m_Cypress;
    private readonly Thing m_Olive;
    private readonly Thing m_Palm;
    private readonly Thing m_Bush;
    private readonly Thing m_Bloom;
    private readonly Thing m_Grass;
    private readonly Thing m_Railing;
    private readonly Thing m_Wall;
    private readonly Thing m_Lamp;
    private readonly Thing[] m_Rocks;
    private readonly Seaside m_Seaside;
    private readonly Birds m_Gulls;

    public Coast(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        AddPlants("Evergreen", null, (material, _) =>
            material.Set("LeafColor", Color(5, 11, 3.5f)).Set("OtherLeafColor", Color(8, 14, 4))
                .Set("WoodColor", Color(17, 11, 7)));
        AddPlants("Leaves", Season.Winter, (material, season) => material
            .Set("LeafColor", Color(season, (13, 17, 8), (30, 20, 6), (13, 9, 6)))
            .Set("OtherLeafColor", Color(season, (19, 22, 12), (38, 24, 6), (13, 9, 6))));
        AddPlants("Palms", null, (material, _) =>
            material.Set("LeafColor", Color(8, 16, 3.5f)).Set("OtherLeafColor", Color(13, 20, 5))
                .Set("WoodColor", Color(22, 16, 10)));
        AddPlants("Bloom", Season.Winter, (material, season) => material
            .Set("LeafColor", Color(season, (38, 7, 16), (42, 11, 5), (13, 9, 6)))
            .Set("OtherLeafColor", Color(season, (27, 5, 17), (46, 20, 4), (13, 9, 6))));
        AddPlants("Grass", null, (material, season) => material
            .Set("LeafColor", Color(season, (19, 20, 6), (30, 24, 8), (34, 29, 18)))
            .Set("OtherLeafColor", Color(season, (27, 24, 9), (34, 26, 9), (36, 31, 20)))
            .Set("Translucence", GrassTranslucence));
        materials.Add("Rock", "Rock", (material, season) =>
            material.Set("FirstColor", Color(32, 26, 19)).Set("SecondColor", Color(45, 39, 30)).Set("Snow", Snow(season)));
        materials.Add("Water", "Water", (material, _) =>
        {
            material.Blend = BlendMode.Transparent;
            material.Set("DeepColor", Color(0.8f, 6, 8)).Set("ShoreColor", Color(3, 22, 22)).Switch("OPENSEA");
        });
        materials.Add("Gallery", "Furniture", (material, season) => material.Set("Snow", Snow(season)).Switch("GALLERY"));
        materials.Add("Beam", "Beam", (material, _) => (material.Blend, material.TwoSided) = (BlendMode.Additive, true));
        // The boards are disposed when the constructor ends, so the callback that calls Finish has
        // to run before that. Three directions are added, which is what the % 3 for the gantry in
        // Decorate counts on.
        using var boards = new Boards().Direction("Saltwind", "Harbour", 0xFF0F3F8C)
            .Direction("Gull Point", "Lighthouse", 0xFF0F3F8C).Direction("Pier", "Funfair", 0xFF8A4B12);
        materials.Add("Signs", "Sign", (material, _) => material.Set("ColorMap", boards.Finish()));

        m_Pine = Nursery.Tree("Pine", Trees.Umbrella(3, 9.5f, 8.5f), "Evergreen");
        m_Cypress = Nursery.Tree("Cypress", Trees.Column(4, 11, 2.3f), "Evergreen");
        m_Olive = Nursery.Tree("Olive", Trees.Broadleaf(12, 5, 5, 0.3f, 6), "Leaves");
        m_Palm = Nursery.Tree("Palm", Trees.Palm(6, 7.6f), "Palms");
        m_Bush = new Thing("Bush", Undergrowth.Bush(5, PlantCell.Leaves, 1.3f), "Evergreen") { Reach = 140, CastsShadow = false };
        m_Bloom = new Thing("Bloom", Undergrowth.Bush(8, PlantCell.Leaves, 1.5f), "Bloom") { Reach = 140, CastsShadow = false };
        m_Grass = new Thing("Grass", Undergrowth.Tuft(2, PlantCell.Grass, 1, 0.55f), "Grass")
        {
            Reach = 50, CastsShadow = false, IsReflected = false, Detail = Detail.Low,
        };
        m_Railing = new Thing("Railing", RoadSide.Railing(4), "Furniture")
        {
            // A low sun would draw its three pipes along the whole road.
            Far = (RoadSide.FarRailing(4), 45), CastsShadow = false,
        };
        m_Wall = new Thing("StoneWall", RoadSide.StoneWall(4), "Furniture") { CastsShadow = false };
        m_Lamp = StreetLamps.Lamp(0xDDE3E4);
        // Near and far meshes of a boulder get the same first argument, 1 to 3, so they belong to
        // the same rock; only the second falls from 8 to 5 for the version used beyond 45.
        m_Rocks = [.. Enumerable.Range(0, 3).Select(i =>
            new Thing($"Boulder{i}", Rocks.Boulder(i + 1, 8, 0.8f), "Rock") { Far = (Rocks.Boulder(i + 1, 5, 0.8f), 45) })];
        m_Seaside = new Seaside(materials);
        // "Furniture" is not registered in this constructor, so it must be on the shelf before
        // this lookup.
        m_Gulls = new Birds("Gull", 0xF2F2EE, 1.5f, materials["Furniture"]);
        FinishPlants();
    }

    public override string[] GlowingMaterials => [.. base.GlowingMaterials, "Beam"];

    /// <summary>
    /// Gives the ground height at a point: a flat road, then hills on the left or a drop into the
    /// sea on the right. The strip within 7.3 of the middle is exactly 0 so that no wave can lift
    /// the road.
    /// </summary>
    public override float Height(float x, float z, int stage)
    {
        var away = MathF.Abs(x);
        if (away < 7.3f) return 0;
        // The weights 0.5, 0.3 and 0.2 add up to 1, so the sum stays within the range of a single
        // Wave. The x terms shift the waves, which keeps the ridges from running straight across
        // the land.
        var roll = 0.5f * Wave(z, 7, x * 0.05f) + 0.3f * Wave(z, 17, x * 0.11f + 1) + 0.2f * Wave(z, 41, x * 0.3f);
        // Three rises are added up: a bank beside the road, a slope to 60 and high hills to 230.
        // With roll at 0 they reach 1.1, then 12.1, then 58.1. The bank starts at 7.6, so it joins
        // the flat road without a step.
        if (x < 0)
            return Smooth(7.6f, 9.6f, away) * (1.1f + 0.5f * roll) + Smooth(11, 60, away) * (11 + roll * 4)
                + Smooth(60, 230, away) * (46 + roll * 24);

        // The cliff edge wanders along z around 9.3, and the ground falls within 5.5 beyond it.
        var edge = 9.3f + 1.6f * Wave(z, 11) + 0.8f * Wave(z, 29, 2);
        var shore = -0.15f + 0.3f * roll - Smooth(edge, edge + 5.5f, away) * (10.5f + roll);
        // Taking the higher of the two lets the headland rise out of the sea without ever cutting
        // into the shore.
        return stage == Lighthouse ? MathF.Max(shore, Headland(x, z, roll)) : shore;
    }

    public override float Lowest => SeaLevel - 1;

    /// <summary>
    /// Only the second value varies. On the right it climbs from 0 at 9 to 1 at 11; on the left it
    /// falls from 1 at 7.6 and stops at 0.3, so x = -20 gives 0.3 and x = 20 gives 1.
    /// </summary>
    public override Vector4 Soil(float x, float z, int stage) =>
        new(1, x > 0 ? Smooth(9, 11, x) : MathF.Max(Smooth(9, 7.6f, -x), 0.3f), 0, 0);

    /// <summary>
    /// Tells how far a gallery covers the road at z. Decorate also uses Hidden as its test for open
    /// road, so it has to be exactly 0 there.
    /// </summary>
    public override (float Hidden, float Lit) Cover(float z, int stage)
    {
        if (stage != Galleries) return (0, 0);
        // Each gallery fades in from 4 before its start to 8 inside, and out from 8 before its end
        // to 4 beyond it; the strongest one counts. For the start at -120, z = -80 gives 1, while
        // z = -124 and z = -32 give 0.
        var inside = m_Galleries.Max(start => Smooth(-4, 8, z - start) * Smooth(GalleryLength + 4, GalleryLength - 8, z - start));
        // The bright sea shines in from the side, and there are lamps on the wall.
        return (0.3f * inside, 0.1f * inside);
    }

    protected override void DressGround(Material material, Season season) => material
        .Set("FirstColor", Color(season, (15, 16, 6), (20, 16, 6), (22, 20, 13)))
        .Set("SecondColor", Color(season, (24, 21, 10), (26, 19, 8), (25, 22, 15)))
        .Set("ThirdColor", Color(season, (30, 26, 17), (32, 24, 13), (26, 23, 17)))
        .Set("BareColor", Color(38, 34, 27)).Set("Snow", Snow(season) * 0.8f);

    protected override void Decorate(Site site)
    {
        // Two strips of sea meet at x 60. The last two numbers run from 1 to 0.25 and then from
        // 0.25 to 0, so both have the same value at the seam.
        Water.Fill(site.Stage, 11, 60, -StageBuilder.Half, StageBuilder.Half, SeaLevel, 1, 0.25f);
        Water.Fill(site.Stage, 60, 270, -StageBuilder.Half, StageBuilder.Half, SeaLevel, 0.25f, 0);
        site.Row(m_Railing, 1, StageBuilder.BarrierFace, 4);
        site.Row(m_Wall, -1, StageBuilder.BarrierFace, 4);
        // No lamp stands where Cover hides anything, which leaves out the galleries and the 4
        // units at either end of them.
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += StreetLamps.Spacing)
            if (Cover(z, site.Number).Hidden == 0) site.Stage.Place(m_Lamp, new Vector3(0, 0, z), 180);

        switch (site.Number)
        {
            case Lighthouse:
                // 46 and 130 are the centre of the hill in Headland. Move one and the other has to
                // follow, or the tower loses its ground.
                m_Seaside.RaiseLighthouse(site, 46, 130);
                RaiseCliff(site, -460, -60);
                break;
            case Village: RaiseVillage(site, -420, 420, 2.2f); break;
            case Galleries:
                foreach (var start in m_Galleries)
                {
                    site.Stage.Build("Gallery", "Neon", Seaside.Gallery(GalleryLength), new Vector3(0, 0, start));
                    site.Stage.Roofs.Add(new Vector2(start, start + GalleryLength));
                }

                // They keep falling rocks from the road.
                RaiseCliff(site, -470, 470);
                break;
            case Funfair: m_Seaside.RaiseFunfair(site, 40); break;
            case Pines: PlantPines(site); break;
            default: PlantPromenade(site); break;
        }

        if (site.Number == Village) m_Seaside.FillHarbour(site, m_Gulls);
        m_Seaside.SailBoats(site, 7);
        // Six flocks, from z -400 to 400, circle above the water, since x is positive.
        for (var z = -400f; z < 500; z += 160)
            m_Gulls.Circle(site, new Vector3(site.Dice.Range(16, 26), site.Dice.Range(4, 8), z), 13, 4);
        // The remainder keeps the index within 0 to 2, so stages 3 and 4 reuse 0 and 1.
        site.Stage.Build("Furniture", "Signs", Signs.Gantry(site.Number % 3), new Vector3(0, 0, -420));
        // The power of 1.3 crowds the trees towards the road: a draw of 0.5 becomes 0.41 and lands
        // at x -56.7, not halfway at -67. Listing the olive twice doubles its share.
        for (var i = 0; i < 210; i++)
            site.Plant(site.Dice.Pick<Thing>([m_Pine, m_Cypress, m_Olive, m_Olive]),
                -(12 + MathF.Pow(site.Dice.Range(0, 1), 1.3f) * 110), site.Dice.Range(-500, 500));
        site.Scatter([m_Bush, m_Bush, m_Bloom], 520, -1, 9.5f, 55, 1.7f, 0.5f, 1.25f);
        site.Scatter(m_Rocks, 220, 1, 10, 9, 1, 0.5f, 2);
        site.Scatter(m_Rocks, 160, -1, 9.5f, 45, 1.5f, 0.3f, 1.3f);
        site.Scatter([m_Grass], 4000, -1, 7.6f, 15, 1.5f, 0.45f, 1);
        site.Scatter([m_Grass], 1800, 1, 7.2f, 2.6f, 1, 0.4f, 0.85f);
        for (var z = -370f; z < 440; z += site.Dice.Range(180, 300))
            if (Cover(z, site.Number).Hidden == 0) m_Gulls.Perch(site, new Vector3(StageBuilder.BarrierFace + 0.1f, 0.93f, z), 5);
    }

    /// <summary>
    /// An oval hill for the lighthouse, measured in its own half-widths of 26 and 34. Up to 0.6 of
    /// them it is a plateau at 0.5 + roll; from 1.25 outwards it is -11, low enough for the shore
    /// to win in Height. Towards the road it therefore ends at x = 46 - 1.25 * 26 = 13.5.
    /// </summary>
    private static float Headland(float x, float z, float roll)
    {
        var way = new Vector2((x - 46) / 26, (z - 130) / 34).Length();
        return float.Lerp(-11, 0.5f + roll, Smooth(1.25f, 0.6f, way));
    }

    /// <summary>A wall of rock above the road, with bushes on its ledges and pines on top.</summary>
    private void RaiseCliff(Site site, float from, float to)
    {
        const float height = 13;
        foreach (var ledge in Rocks.Cliff(site, -1, 9.6f, from, to, height, 2))
        {
            // Ledges above 10.4 count as the top. They are planted more often and may carry pines,
            // while lower ones get only bushes and blooms.
            var isTop = ledge.Y > height * 0.8f;
            if (!site.Dice.Chance(isTop ? 0.5f : 0.22f)) continue;
            var plant = isTop ? site.Dice.Pick<Thing>([m_Pine, m_Bush, m_Olive]) : site.Dice.Pick<Thing>([m_Bush, m_Bush, m_Bloom]);
            // Plants sink by 0.3 so that their feet don't hover. On top they also move 1.5 away
            // from the road, back from the brink.
            site.Stage.Place(plant, ledge - new Vector3(isTop ? 1.5f : 0, 0.3f, 0), site.Dice.Range(-22, 22),
                site.Dice.Range(0.5f, 1), site.Dice.Range(0, 1));
        }

        // Claims the ground taken up by the rock, from x -49 to -9, so that the planting that
        // follows in Decorate leaves it alone.
        for (var z = from; z < to; z += 6) site.Stage.Claim(-29, z, 20);
    }

    /// <summary>
    /// Sets four rows of houses on the left, each 15 further out and starting 5 further along. A
    /// density of 2.2 leaves the row 0 gap at 13 to 21, and 0.8 stretches it by 2.75. The density
    /// must be positive, because a negative one would step z backwards and the loop would not end.
    /// </summary>
    private static void RaiseVillage(Site site, float from, float to, float density)
    {
        for (var row = 0; row < 4; row++)
        {
            for (var z = from + row * 5; z < to; z += site.Dice.Range(13, 21) * (1 + row * 0.25f) * 2.2f / density)
            {
                var x = -(15 + row * 15 + site.Dice.Range(0, 4));
                // A taken spot is skipped, not tried again, so trees or buildings set earlier
                // leave gaps in the row.
                if (site.Stage.IsFree(x, z, 7))
                    site.Raise(Houses.Terraced(site.Dice, HouseStyle.Seaside), x, z, 180 + site.Dice.Range(-12, 12), 8);
            }
        }
    }

    /// <summary>
    /// Lines the left side with a pine every 9 units and adds one on the sea side in about four of
    /// ten steps, then puts a thin village behind them.
    /// </summary>
    private void PlantPines(Site site)
    {
        for (var z = -460f; z < 460; z += 9)
        {
            site.Plant(m_Pine, -site.Dice.Range(9.5f, 12), z + site.Dice.Range(-2, 2), 0.9f, 1.2f);
            if (site.Dice.Chance(0.4f)) site.Plant(m_Pine, 8.4f, z + site.Dice.Range(-2, 2), 0.8f, 1);
        }

        RaiseVillage(site, -300, 300, 0.8f);
    }

    private void PlantPromenade(Site site)
    {
        for (var z = -476f; z < 480; z += 12)
        {
            site.Plant(m_Palm, 8.1f, z, 0.9f, 1.15f);
            // Half a step further along, so that the palms alternate from side to side.
            site.Plant(m_Palm, -9, z + 6, 0.9f, 1.15f);
        }

        RaiseVillage(site, -440, 440, 1.3f);
    }
}
