/*
 * Builds the farmland road and its six stages, from orchard to meadows. The constructor registers
 * the materials and makes the plants and roadside pieces once; Decorate places them, first the
 * common rails and wires, then the stage's own scene, then hedges, woods and grass. That order
 * matters, because the scenes claim ground which the later planting has to leave free. Height and
 * Soil share the Valley and Ramp curves, so the river bed and the ramps of the crossing get a soil
 * that fits their shape. Buildings take their height from the site, while moving parts such as
 * vanes, sails and rotors are scene objects with a described behaviour.
 */
using Duneshift.Content.Maps.Animals;
using Duneshift.Content.Maps.Buildings;
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Maps.Plants;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Landscapes;

/// <summary>Hedges, orchards and fields: the first road of new players.</summary>
internal sealed class Countryside : Landscape
{
    /// <summary>
    /// Stage numbers as used by Height, Soil and Decorate. The switch in Decorate has no default,
    /// so another number would get only the dressing that is common to all stages.
    /// </summary>
    private const int Orchard = 0, River = 1, Farmland = 2, Village = 3, Avenue = 4, Meadows = 5;
    /// <summary>
    /// Water surface of the river. The bed in Height lies at -4.2, so the water is 1.7 deep in the
    /// middle.
    /// </summary>
    private const float RiverLevel = -2.5f;

    /// <summary>Where a small road crosses above this one. It lies between two rows of the ground's corners, which carry its ramps.</summary>
    private const float Crossing = 65;

    /// <summary>
    /// Half the length of the avenue. It sets both the rows of trees and the stretch where
    /// PowerLine.Hang is told to make room, so the two stay matched.
    /// </summary>
    private const float AvenueHalf = 430;

    private readonly Thing m_Oak;
    private readonly Thing m_Lime;
    private readonly Thing m_Apple;
    private readonly Thing m_Poplar;
    private readonly Thing m_Willow;
    private readonly Thing m_Spruce;
    private readonly Thing m_Hedge;
    private readonly Thing m_Bush;
    private readonly Thing m_Grass;
    private readonly Thing m_Flowers;
    private readonly Thing m_Bale;
    private readonly Thing m_Rail;
    private readonly Thing m_Post;
    private readonly Birds m_Crows;
    private readonly Birds m_Pigeons;
    /// <summary>
    /// These three meshes are built once and shared by all objects that show them. Field
    /// initializers run before the base constructor, so they can't use the material shelf.
    /// </summary>
    private readonly Mesh m_WeatherVane = Farm.WeatherVane().Build("WeatherVane");
    private readonly Mesh m_PumpRotor = Farm.PumpRotor().Build("PumpRotor");
    private readonly Mesh m_Sails = Windmill.Sails().Build("Sails");

    public Countryside(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        AddPlants("Leaves", Season.Winter, (material, season) => material
            .Set("LeafColor", Color(season, (7, 15, 3), (42, 11, 2), (13, 9, 6)))
            .Set("OtherLeafColor", Color(season, (13, 19, 3.5f), (50, 27, 3), (13, 9, 6))));
        AddPlants("Needles", null, (material, _) =>
            material.Set("LeafColor", Color(4.5f, 10, 4)).Set("OtherLeafColor", Color(6, 12, 4)));
        AddPlants("Grass", null, (material, season) => material
            .Set("LeafColor", Color(season, (15, 21, 5), (29, 24, 8), (34, 29, 18)))
            .Set("OtherLeafColor", Color(season, (20, 24, 6), (33, 25, 8), (36, 31, 20)))
            .Set("WoodColor", Color(season, (75, 62, 20), (60, 30, 10), (34, 29, 18)))
            .Set("Translucence", GrassTranslucence));
        materials.Add("Water", "Water", (material, _) =>
            material.Set("DeepColor", Color(2, 4.5f, 3)).Set("ShoreColor", Color(6, 9, 4)));
        materials.Add("Wires", "Wire", (material, _) => (material.Blend, material.TwoSided) = (BlendMode.Fade, true));

        m_Oak = Nursery.Tree("Oak", Trees.Broadleaf(3, 11, 9.5f, 0.26f, 9), "Leaves");
        m_Lime = Nursery.Tree("Lime", Trees.Broadleaf(8, 9, 6.4f, 0.24f), "Leaves");
        m_Apple = Nursery.Tree("Apple", Trees.Broadleaf(15, 4.6f, 4.4f, 0.3f, 6), "Leaves");
        m_Poplar = Nursery.Tree("Poplar", Trees.Column(4, 15, 3.6f), "Leaves");
        m_Willow = Nursery.Tree("Willow", Trees.Weeping(5, 9, 9), "Leaves");
        m_Spruce = Nursery.Tree("Spruce", Trees.Spruce(6, 12, 5.4f), "Needles");
        m_Hedge = new Thing("Hedge", Undergrowth.Hedge(2, 4, 1.5f, 1.3f), "Leaves")
        {
            Far = (Undergrowth.FarHedge(2, 4, 1.5f, 1.3f), 40), Overlap = 8, CastsShadow = false,
        };
        m_Bush = new Thing("Bush", Undergrowth.Bush(5, PlantCell.Leaves, 1.5f), "Leaves") { Reach = 150, CastsShadow = false };
        m_Grass = new Thing("Grass", Undergrowth.Tuft(2, PlantCell.Grass, 1.1f, 0.62f), "Grass")
        {
            Reach = 50, CastsShadow = false, IsReflected = false, Detail = Detail.Low,
        };
        m_Flowers = new Thing("Flowers", Undergrowth.Tuft(3, PlantCell.Flowers, 1, 0.6f), "Grass")
        {
            Reach = 42, CastsShadow = false, IsReflected = false, Detail = Detail.Medium,
        };
        m_Bale = new Thing("Bale", Farm.HayBale(), "Furniture");
        m_Rail = new Thing("Rail", RoadSide.Rail(4, 0x6B4A30), "Steel") { Far = (RoadSide.FarRail(4, 0x6B4A30), 40) };
        m_Post = new Thing("Post", RoadSide.Post(), "Furniture", "Neon") { Far = (RoadSide.FarPost(), 45), Reach = 160 };
        m_Crows = new Birds("Crow", 0x23262B, 0.95f, materials["Furniture"]);
        // Bright enough to be seen before trees.
        m_Pigeons = new Birds("Pigeon", 0xEDEBE4, 1, materials["Furniture"]);
        FinishPlants();
    }

    /// <summary>
    /// Gives the ground height at a point: the road, a shallow ditch beside it, then land that
    /// rises slowly. The river and the overpass change this shape on their own stages.
    /// </summary>
    public override float Height(float x, float z, int stage)
    {
        var away = MathF.Abs(x);
        if (away < 7.2f) return stage == River ? MathF.Min(0, Valley(z) * 10) : 0;
        // The weights add up to 1, so roll keeps the range of a single Wave.
        var roll = 0.5f * Wave(z, 7, x * 0.05f) + 0.3f * Wave(z, 17, x * 0.11f + 1) + 0.2f * Wave(z, 41, x * 0.3f);
        // The ditch is 0.5 deep between 9.5 and 10 from the middle and gone by 13, just before the
        // hedges at 13.5.
        var ditch = -0.5f * Smooth(7.4f, 9.5f, away) * (1 - Smooth(10, 13, away));
        var height = ditch + Smooth(11, 45, away) * (1.5f + roll * 1.8f) + Smooth(45, 230, away) * (17 + roll * 12);
        // The river blends the land towards its bed, with a bend of up to 6 units along z. On the
        // meadows the ramp can only raise the ground: where a hill already stands higher than the
        // overpass, the larger value keeps the hill.
        return stage switch
        {
            River => float.Lerp(height, -4.2f, Valley(z + 6 * MathF.Sin(x * 0.03f))),
            Meadows => MathF.Max(height, float.Lerp(height, Bridges.OverpassTop, Ramp(away, z))),
            _ => height,
        };
    }

    /// <summary>
    /// Starts from the soil of the base class and replaces Z, which grows from 0 at 19 from the
    /// middle to 1 at 23. Ramps and river then take Z away again.
    /// </summary>
    public override Vector4 Soil(float x, float z, int stage)
    {
        var soil = base.Soil(x, z, stage) with { Z = Smooth(19, 23, MathF.Abs(x)) };
        if (stage == Meadows) return soil with { Z = soil.Z * (1 - Ramp(MathF.Abs(x), z)) };
        if (stage != River) return soil;
        // The same bend as in Height. If only one of them changed, the soil of the bank would
        // drift away from the river bed.
        var valley = Valley(z + 6 * MathF.Sin(x * 0.03f));
        // Z is gone as soon as the valley reaches 0.1, near its outer rim, while Y rises only
        // between 0.5 and 0.85, down the slope.
        return soil with { Y = MathF.Max(soil.Y, Smooth(0.5f, 0.85f, valley)), Z = soil.Z * (1 - Smooth(0, 0.1f, valley)) };
    }

    protected override void DressRoad(Material material, Season season)
    {
        base.DressRoad(material, season);
        // Set in every season, so that 0 is written outside autumn and no value is left to a
        // default.
        material.Set("FallenLeaves", season == Season.Autumn ? 1 : 0);
    }

    protected override void DressGround(Material material, Season season) => material
        .Set("FirstColor", Color(season, (8, 13, 3), (16, 15, 4), (20, 18, 12)))
        .Set("SecondColor", Color(season, (17, 19, 6), (24, 18, 6), (24, 21, 14)))
        .Set("ThirdColor", Color(season, (22, 19, 8), (32, 15, 4), (22, 19, 12)))
        .Set("Snow", Snow(season));

    protected override void Decorate(Site site)
    {
        site.Row(m_Rail, 0, StageBuilder.BarrierFace, 4);
        site.Row(m_Post, 0, 6.8f, 25);
        // Old trees leave the wires no room along the avenue.
        PowerLine.Hang(site, -9.2f, site.Number == Avenue ? AvenueHalf + 10 : 0);
        switch (site.Number)
        {
            case Orchard:
                // The left half of the orchard ends at z 140 and the right half starts at -180, so
                // the farm at 280 on the left and the mill at -330 on the right both stand clear
                // of the trees.
                PlantOrchard(site);
                RaiseMill(site, 25, -330);
                RaiseFarms(site, (-1, 280));
                break;
            case River:
                CrossRiver(site);
                RaiseFarms(site, (1, -290));
                RaiseHamlet(site, -1, 270);
                break;
            case Farmland:
                RaiseFarms(site, (1, -260), (-1, 40), (1, 300));
                PumpWater(site);
                break;
            case Village: RaiseVillage(site); break;
            case Avenue: PlantAvenue(site); break;
            case Meadows:
                RaiseFarms(site, (-1, -230));
                RaiseMill(site, 26, 290);
                StackHay(site);
                break;
        }

        for (var z = -300f; z < 450; z += 280)
            m_Crows.Circle(site, new Vector3(site.Dice.Side() * site.Dice.Range(18, 30), 11, z), 12, 4);
        // Hedges and woods come after the scenes above, whose claims keep them off houses, water
        // and bridges.
        PlantHedges(site);
        PlantWoods(site);
        site.Scatter([m_Bush], 240, 0, 10, 50, 1.7f, 0.5f, 1.2f);
        site.Scatter([m_Grass], 11000, 0, 7.6f, 12.4f, 1.9f, 0.5f, 1.25f);
        site.Scatter([m_Flowers], 1200, 0, 7.5f, 13, 1.5f, 0.5f, 1);
        // Three flocks in four sit on the right-hand rail. The gap is drawn anew after each flock,
        // so their number varies.
        for (var z = -360f; z < 440; z += site.Dice.Range(200, 320))
            m_Pigeons.Perch(site, RoadSide.OnRail(site.Dice.Chance(0.75f) ? 1 : -1, z), 7);
    }

    /// <summary>
    /// Strength of the crossing's ramps, 0 to 1. It grows from 20 to 27 away from the road's
    /// middle, and across the small road from 16 to 5 units off its centre line. At x 30 and z 65
    /// it is 1; at z 81 it is 0.
    /// </summary>
    private static float Ramp(float away, float z) => Smooth(20, 27, away) * Smooth(16, 5, MathF.Abs(z - Crossing));

    /// <summary>
    /// Depth of the valley, 0 to 1: full within 8 of its centre line and 0 from 24 on. With the
    /// bend of 6 it reaches at most 30, which is as far as CrossRiver fills the water.
    /// </summary>
    private static float Valley(float z) => 1 - Smooth(8, 24, MathF.Abs(z));

    /// <summary>
    /// Lays hedge pieces 4 long, end to end. The Wave leaves openings, and side and stage number
    /// shift it so that the gaps differ. A piece starts at z, so the free spot is tested at its
    /// middle, z + 2.
    /// </summary>
    private void PlantHedges(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += 4)
                if (Wave(z, 5, side * 2 + site.Number) > -0.3f && site.Stage.IsFree(side * 13.5f, z + 2, 2))
                    site.Stand(m_Hedge, side * 13.5f, z);
    }

    /// <summary>
    /// Plants in two passes: groups of oaks and limes close to the road, then 260 tries further
    /// out.
    /// </summary>
    private void PlantWoods(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var z = -StageBuilder.Half + 3; z < StageBuilder.Half; z += 13)
            {
                // A higher limit than for the hedges, so these trees stand in separate groups with
                // open views between them.
                if (Wave(z, 6, side + site.Number) <= 0.25f) continue;
                var tree = site.Dice.Chance(0.5f) ? m_Oak : m_Lime;
                var (x, along) = (side * site.Dice.Range(9, 11), z + site.Dice.Range(-3, 3));
                // The wires hang on the left only, at x -9.2, right among these trees. There the
                // position along the road is adjusted to the poles.
                site.Plant(tree, x, side < 0 ? PowerLine.BesidePole(along) : along, 0.75f, 1.05f);
            }

        for (var i = 0; i < 260; i++)
        {
            // The power of 1.35 favours the near ground: a draw of 0.5 gives 0.39 and so a
            // distance of 64, where an even spread would give 77.
            var x = site.Dice.Side() * (17 + MathF.Pow(site.Dice.Range(0, 1), 1.35f) * 120);
            var z = site.Dice.Range(-StageBuilder.Half, StageBuilder.Half);
            // Two slow waves mark out the woods, differently for each stage. Outside them a try
            // still has a 15 percent chance, which leaves single trees in the fields.
            var isWood = MathF.Sin(z * 0.05f + x * 0.04f) + MathF.Sin(z * 0.021f + 2 + site.Number) > 0;
            if (isWood || site.Dice.Chance(0.15f))
                site.Plant(site.Dice.Pick<Thing>([m_Oak, m_Lime, m_Lime, m_Poplar, m_Spruce]), x, z);
        }
    }

    /// <summary>
    /// Plants apple trees in a grid of 6 by 6, eight rows deep from x 18 to 60 on each side. The
    /// trees come before the claims, since a claim would keep them out as well.
    /// </summary>
    private void PlantOrchard(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var from = side < 0 ? -420 : -180;
            for (var x = 18f; x < 62; x += 6)
                for (var z = from; z < from + 560; z += 6)
                    site.Plant(m_Apple, side * x, z, 0.9f, 1.1f);
            site.Stage.Claim(side * 40, from + 280, 0);
            // Circles of 26 every 40 units overlap: halfway between two centres they still reach
            // 16.6 to either side of x 40.
            for (var z = from; z < from + 560; z += 40) site.Stage.Claim(side * 40, z + 20, 26);
        }
    }

    /// <summary>
    /// Fills the river, sets the bridge over it and lines the banks with willows.
    /// </summary>
    private void CrossRiver(Site site)
    {
        Water.Fill(site.Stage, -250, 250, -30, 30, RiverLevel);
        site.Stage.Build("Furniture", Bridges.Bowstring(52, 0xC9D0CF), Vector3.Zero);
        site.Stage.Claim(0, 0, 24);
        // Willows stand 21 to 27 from the middle of the river, on the slope of the valley, which
        // ends at 24 before its bend. One in four is left out at random.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var x = 12f; x < 150; x += 11)
                foreach (var bank in (ReadOnlySpan<float>)[-1, 1])
                    if (site.Dice.Chance(0.75f))
                        site.Plant(m_Willow, side * (x + site.Dice.Range(-3, 3)), bank * site.Dice.Range(21, 27), 0.85f, 1.2f);
        // Claims the water itself, 17 to either side, so that later trees and hedges don't grow in
        // the river. The willows begin at 21 and are already planted.
        for (var x = 0; x < 240; x += 20) foreach (var side in (ReadOnlySpan<int>)[-1, 1]) site.Stage.Claim(side * x, 0, 17);
    }

    /// <summary>
    /// Raises a barn with a vane, two silos and a cottage for each place. Side is -1 or 1 and
    /// mirrors the farm across the road: (-1, 280) puts the barn at x -34, the silos at x -43 and
    /// the cottage at x -27, z 254.
    /// </summary>
    private void RaiseFarms(Site site, params ReadOnlySpan<(int Side, float Z)> places)
    {
        SceneObject? firstVane = null;
        foreach (var (side, z) in places)
        {
            site.Raise(Farm.Barn(site.Dice), side * 34, z, side > 0 ? 0 : 180, 12);
            // The height is taken at the barn's own spot, not 7 units along where the vane stands,
            // because the roof follows the barn and not the ground below the vane.
            var vane = site.Place("WeatherVane", new Vector3(side * 34, site.Height(side * 34, z) + Farm.BarnHeight, z - side * 7));
            vane.Add<MeshRenderer>(renderer =>
                (renderer.Mesh, renderer.Materials, renderer.MaxDistance) = (m_WeatherVane, [Materials["Furniture"]], 120));
            // All vanes turn together, following the first one.
            if (firstVane != null) vane.Describe("RotationFixer", new { Target = firstVane.Name });
            else vane.Describe("BetweenRotator",
                new { Target = vane.Name, FirstEuler = new[] { 0, 35, 0 }, SecondEuler = new[] { 0, 95, 0 }, Duration = 3.5f });
            // Kept from the first round on, so the first vane swings by itself and later ones
            // refer to it by name. It therefore has to be created before them.
            firstVane ??= vane;
            site.Raise(Farm.Silo(site.Dice.Range(9, 12)), side * 43, z + 14, 0, 3);
            site.Raise(Farm.Silo(site.Dice.Range(8, 10)), side * 43, z + 18.5f, 0, 3);
            site.Raise(Houses.Cottage(site.Dice, HouseStyle.Farmland), side * 27, z - 26, side > 0 ? 0 : 180, 9);
        }
    }

    private void RaiseMill(Site site, float x, float z)
    {
        // Turned a little towards the road, so that the driver sees the sails from the front.
        var yaw = MathF.Sign(x) * 15;
        site.Raise(Windmill.Tower(), x, z, yaw, 8, "Furniture");
        // The head shares the tower's position and yaw, so the hub offset of the sails ends up on
        // the tower's front.
        var head = site.Place("Mill", new Vector3(x, site.Height(x, z), z), yaw);
        // Only the children turn, so the head keeps its yaw while the sails spin about its z axis.
        head.Describe("ChildrenRotator", new { Eulers = new[] { 0, 0, 24 } });
        new SceneObject("Sails", head) { LocalPosition = Windmill.Hub }.Add<MeshRenderer>(renderer =>
            (renderer.Mesh, renderer.Materials, renderer.MaxDistance) = (m_Sails, [Materials["Furniture"]], 400));
    }

    /// <summary>
    /// Sets eight wind pumps at fixed places beside the fields, each a still tower with a turning
    /// rotor on top.
    /// </summary>
    private void PumpWater(Site site)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(15.5f, -400), (-19, -330), (17, -150), (-18, -90), (16, 60),
            (-20, 190), (18, 210), (-17, 380)])
        {
            site.Raise(Farm.PumpTower(), x, z, 0, 3, "Furniture");
            var head = site.Place("WindPump", new Vector3(x, site.Height(x, z) + Farm.PumpHeight, z), site.Dice.Range(140, 220));
            // The path names the child created below, so "Rotor" has to be the same in both. The
            // range begins at -330, further out than the 300 up to which the rotor is drawn.
            head.Describe("ActivateComponentBasedOnPlayerDistance",
                new { GameObjects = new[] { $"{head.Name}/Rotor" }, ActivationRangeMin = -330f, ActivationRangeMax = 80f });
            // A speed of its own for each pump, so that neighbours don't turn in step.
            head.Describe("ChildrenRotator", new { Eulers = new[] { 0, 0, site.Dice.Range(70, 130) } });
            new SceneObject("Rotor", head) { LocalPosition = new Vector3(0, 0, -0.7f) }.Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = m_PumpRotor;
                renderer.Materials = [Materials["Furniture"]];
                renderer.MaxDistance = 300;
            });
        }
    }

    /// <summary>A chapel with a few houses.</summary>
    private static void RaiseHamlet(Site site, int side, float z)
    {
        site.Raise(Farm.Church(site.Dice), side * 29, z, side * 90, 16);
        // No trees before the tower.
        site.Stage.Claim(side * 11, z - 30, 18);
        // Offsets from the chapel. With side -1 and z 270, as on the river stage, the first
        // cottage stands at x -25, z 303.
        foreach (var (x, along) in (ReadOnlySpan<(float, float)>)[(25, 33), (48, -30), (47, 12), (42, 44)])
            site.Raise(Houses.Cottage(site.Dice, HouseStyle.Farmland), side * x, z + along,
                (side > 0 ? 0 : 180) + site.Dice.Range(-9, 9), 9);
    }

    /// <summary>
    /// The church is raised first, so the cottages, which test for free ground, make way for it and
    /// not the other way round.
    /// </summary>
    private void RaiseVillage(Site site)
    {
        site.Raise(Farm.Church(site.Dice), 42, 40, 90, 16);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (var z = -330f; z < 330; z += site.Dice.Range(19, 27))
            {
                var x = site.Dice.Range(19, 24);
                if (site.Stage.IsFree(side * x, z, 10))
                    site.Raise(Houses.Cottage(site.Dice, HouseStyle.Farmland), side * x, z,
                        (side > 0 ? 0 : 180) + site.Dice.Range(-9, 9), 9);
                // The second row lies 24 to 34 behind the first, so 43 to 58 from the road. It is
                // drawn even if the front spot was taken, and these houses face any way.
                x += site.Dice.Range(24, 34);
                if (site.Stage.IsFree(side * x, z + 8, 10))
                    site.Raise(Houses.Cottage(site.Dice, HouseStyle.Farmland), side * x, z + 8, site.Dice.Range(0, 360), 9);
            }
        }
    }

    /// <summary>Old trees close on both sides, their crowns meeting over the road.</summary>
    private void PlantAvenue(Site site)
    {
        // The shift of 2.4 goes opposite ways on the two sides, so facing trees stand 4.8 apart
        // along the road and not in exact pairs.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var z = -AvenueHalf; z < AvenueHalf; z += 10.5f) site.Plant(m_Lime, side * 9.2f, z + side * 2.4f, 1.05f, 1.25f);
    }

    /// <summary>
    /// Builds the overpass and spreads hay bales over the meadows.
    /// </summary>
    private void StackHay(Site site)
    {
        site.Stage.Build("Furniture", Bridges.Overpass(0xB9B4A9), new Vector3(0, 0, Crossing));
        // Claims a band along the small road from z 53 to 77, before the bales, so that none lands
        // on the bridge or its ramps. Steps of 15 with a reach of 12 leave no gap.
        for (var x = -120; x <= 120; x += 15) site.Stage.Claim(x, Crossing, 12);
        for (var i = 0; i < 90; i++)
        {
            // Ninety tries, not ninety bales: one that falls on taken ground is dropped. The claim
            // of 3 after each try keeps later bales and plants from growing into it.
            var (x, z) = (site.Dice.Side() * site.Dice.Range(17, 75), site.Dice.Range(-450, 450));
            if (site.Stage.IsFree(x, z)) site.Stand(m_Bale, x, z, site.Dice.Range(0, 180));
            site.Stage.Claim(x, z, 3);
        }
    }
}
