/*
 * Furnishes the city map, whose stages share barriers, lamps, buildings, trees and people, while
 * the stage number picks a special feature such as light arches or an underpass. The constructor
 * registers materials and makes the reusable models once; Decorate then fills one stage after
 * another from them. Cover tells where the underpass hides the sky, and the methods that place
 * lamps, gantries, street furniture and people ask it to keep that stretch free. The steps draw
 * from the same site.Dice, so an extra draw in one of them shifts the results of those after it.
 */
using Duneshift.Content.Maps.Buildings;
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.People;
using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Maps.Plants;
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Landscapes;

/// <summary>Towers, signs overhead and tunnels of light.</summary>
internal sealed class City : Landscape
{
    /// <summary>
    /// Compared with site.Number. A number without a case in Decorate still gets the common parts
    /// of a street.
    /// </summary>
    private const int Lanterns = 0, Canyon = 1, Arches = 2, Underpass = 3, Market = 4;
    private const float Pavement = 0.16f;

    /// <summary>Ends where an element of the barrier does.</summary>
    private const float UnderpassLength = 264;

    /// <summary>
    /// Must equal the number of Poster calls in the constructor. Boards are addressed by their
    /// order there: 0 to 8 are posters, and the three direction signs follow as 9 to 11.
    /// </summary>
    private const int PosterCount = 9;

    /// <summary>Distance of the first row of buildings from the road's middle.</summary>
    private const float FacadePlace = 13.5f;

    /// <summary>
    /// These models are made once and placed many times, unlike buildings and hanging signs, which
    /// are built for their place.
    /// </summary>
    private readonly Thing m_Barrier;
    private readonly Thing m_LampRight;
    private readonly Thing m_Tree;
    private readonly Thing m_SmallTree;
    private readonly Thing m_Planter;
    private readonly Thing m_Bollard;
    private readonly Thing m_Kerb;
    private readonly Thing[] m_Passers;
    private readonly Thing[] m_Tables;

    public City(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        AddShops();
        AddPlants("Leaves", Season.Winter, (material, season) => material
            .Set("LeafColor", Color(season, (6, 13, 3), (42, 13, 2), (13, 9, 6)))
            .Set("OtherLeafColor", Color(season, (9, 16, 3.5f), (50, 29, 3), (13, 9, 6))));
        materials.Add("Tunnel", "Tunnel", (_, _) => { });
        var boards = new Boards()
            .Poster("LUMEN", "light for every night", 0xFFFF3C82, 0xFF2A5BFF, 0x66FFFFFF)
            .Poster("Kumquat", "cold since this morning", 0xFFFFA21F, 0xFFE0362B, 0x80FFE08A)
            .Poster("ORBIT", "the other way round", 0xFF1B1F4B, 0xFF8A2BE2, 0x8058E0FF)
            .Poster("Papaya FM", "94.7 all the way home", 0xFF00A889, 0xFF0C4C8A, 0x66FFF27A)
            .Poster("Tiptoe", "shoes that whisper", 0xFFF2F2F2, 0xFFB0276B, 0x80202020)
            .Poster("Slow Garden", "plants that forgive", 0xFF9BC53D, 0xFF1F5C3A, 0x66FFFFFF)
            .Poster("Night Bakery", "warm at four", 0xFF4A2C1D, 0xFFA8561A, 0x80FFD9A0)
            .Poster("Cloud 8", "beds, almost heaven", 0xFFBFE3FF, 0xFF3F649B, 0x80FFFFFF)
            .Poster("Umbrella?", "you left it on the train", 0xFF343A44, 0xFF11151C, 0xE0FFD23F)
            .Direction("Lantern Sq", "Old Docks", 0xFF0A5C3C)
            .Direction("Hill Street", "Opera", 0xFF0F3F8C)
            .Direction("Airport", "Ring East", 0xFF0A5C3C);
        var picture = boards.Finish();
        // Both materials share one picture, but only "Posters" shines and is listed in
        // GlowingMaterials.
        materials.Add("Posters", "Sign", (material, _) => material.Set("ColorMap", picture).Set("Shines", 1));
        materials.Add("Signs", "Sign", (material, _) => material.Set("ColorMap", picture));

        m_Tree = Nursery.Tree("Plane", Trees.Broadleaf(3, 8, 5.4f, 0.34f), "Leaves", 30);
        m_SmallTree = Nursery.Tree("Linden", Trees.Broadleaf(9, 6.2f, 3.8f, 0.36f, 6), "Leaves", 30);
        m_Barrier = new Thing("Barrier", RoadSide.Concrete(4), "Furniture", "Neon")
        {
            Far = (RoadSide.FarConcrete(4), 40), CastsShadow = false,
        };
        m_LampRight = StreetLamps.Lamp(0x3C4147);
        // The barrier hides the reflections of what is low behind it.
        m_Planter = new Thing("Planter", Planter(), "Furniture") { Reach = 120, IsReflected = false };
        m_Bollard = new Thing("Bollard", Bollard(), "Furniture", "Neon") { Reach = 90, CastsShadow = false, IsReflected = false };
        m_Kerb = new Thing("Kerb", Kerb(), "Furniture") { CastsShadow = false, IsReflected = false };
        materials.Add("Clothes", "Person", (material, season) => material.Set("Winter", Snow(season)));
        // The index in this array is the passer's number in Passers, so the numbers in
        // Passers.Walkers can be used as indexes too.
        m_Passers = [.. Enumerable.Range(0, Passers.Count).Select(i => new Thing($"Passer{i}", Passers.Person(i), "Clothes")
        {
            Far = (Passers.FarPerson(i), 35), Reach = 130, CastsShadow = false, IsReflected = false, Detail = Detail.Low,
        })];
        m_Tables = [.. new[] { 0xC8412F, 0x2F6F5B, 0x2F5C94 }.Select((color, i) =>
            new Thing($"Table{i}", Cafe.Table(color), "Furniture") { Reach = 160, IsReflected = false })];
        // A tree added to this constructor has to be made above this line, or the picture given to
        // the materials would not count on it.
        FinishPlants();
    }

    public override string[] GlowingMaterials => [.. base.GlowingMaterials, "Shops", "Posters"];

    /// <summary>
    /// The step at 7.5 becomes a slope in the built ground, because Terrain has corners only at 6.8
    /// (height 0) and 7.6 (height 0.16). From 7.6 outwards the ground is level, which is why things
    /// there can be placed at Pavement directly.
    /// </summary>
    public override float Height(float x, float z, int stage) => MathF.Abs(x) < 7.5f ? 0 : Pavement;

    /// <summary>
    /// Replaces the strip of bare soil that the base class puts beside the road, since pavement has
    /// none.
    /// </summary>
    public override Vector4 Soil(float x, float z, int stage) => new(1, 0, 0, 0);

    public override (float Hidden, float Lit) Cover(float z, int stage)
    {
        // The limits run from large to small, so the value rises towards the middle: it starts at
        // 136 from the middle, 4 outside the portal, and is full at 118. Callers that test Hidden
        // > 0 therefore also keep clear of those 4 m before the portals.
        var inside = stage == Underpass ? Smooth(UnderpassLength / 2 + 4, UnderpassLength / 2 - 14, MathF.Abs(z)) : 0;
        return (inside * 0.85f, inside);
    }

    /// <summary>
    /// The base constructor registers this method before the fields of City are set, so it reads
    /// only the season.
    /// </summary>
    protected override void DressGround(Material material, Season season) => material
        .Set("FirstColor", Color(24, 23.5f, 23)).Set("SecondColor", Color(28, 27.5f, 26.5f))
        .Set("ThirdColor", Color(20, 20, 20.5f))
        .Set("Snow", Snow(season) * 0.85f);

    protected override void DressRoad(Material material, Season season)
    {
        // The base sets the asphalt, lanes and snow; this only adds to them.
        base.DressRoad(material, season);
        material.Set("Dust", 0.12f).Set("FallenLeaves", season == Season.Autumn ? 0.6f : 0);
    }

    protected override void Decorate(Site site)
    {
        if (site.Number == Underpass)
        {
            // No barrier stands between -132 and 132, where the tube is built.
            site.Row(m_Barrier, 0, StageBuilder.BarrierFace, 4, to: -UnderpassLength / 2);
            site.Row(m_Barrier, 0, StageBuilder.BarrierFace, 4, from: UnderpassLength / 2);
        }
        else
        {
            site.Row(m_Barrier, 0, StageBuilder.BarrierFace, 4);
        }

        // The spacing of 20 is the length of the mesh from Kerb, so the pieces join without gaps.
        site.Row(m_Kerb, 0, 7.5f, 20);
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += StreetLamps.Spacing)
        {
            if (Cover(z, site.Number).Hidden > 0) continue;
            site.Stage.Place(m_LampRight, new Vector3(0, Pavement, z));
            // Both lamps have the middle of the road as their origin; the half turn brings the
            // second one to the opposite side.
            site.Stage.Place(m_LampRight, new Vector3(0, Pavement, z), 180);
        }

        switch (site.Number)
        {
            case Lanterns: HangLanterns(site); break;
            case Canyon: CrossWithGlassBridges(site); break;
            case Arches: RaiseArches(site); break;
            case Underpass:
                site.Stage.Build("Tunnel", Underground.Tube(UnderpassLength), Vector3.Zero);
                site.Stage.Build("Furniture", Underground.Portals(UnderpassLength), Vector3.Zero);
                // The start and end of the roof along z: -132 and 132.
                site.Stage.Roofs.Add(new Vector2(-UnderpassLength, UnderpassLength) / 2);
                break;
            case Market: HangSigns(site); break;
        }

        // Lanterns would hang before the signs.
        if (site.Number != Lanterns) RaiseGantries(site);
        RaiseBuildings(site);
        FurnishPavement(site);
        Populate(site);
    }

    private static void HangLanterns(Site site)
    {
        for (var z = -440f; z < 440; z += 17)
            site.Stage.Build("Furniture", "Neon", LightArches.Lanterns(site.Dice), new Vector3(0, Pavement, z));
    }

    private static void CrossWithGlassBridges(Site site)
    {
        for (var z = -380f; z < 420; z += site.Dice.Range(90, 140))
        {
            var builder = new Builder(site.Dice);
            var y = site.Dice.Range(9.5f, 16);
            // Reaches from -15 to 15, which is 1.5 past FacadePlace on both sides, so the ends
            // disappear in the buildings.
            builder.Block(new Vector3(-15, y, -2), new Vector3(15, y + 3.4f, 2), 1, Wall.Glass, 0x5A6A72, 1.8f);
            builder.Box(new Vector3(-15, y - 0.5f, -2.3f), new Vector3(15, y, 2.3f), 0x6C7176, withBottom: true);
            site.Stage.Build("Buildings", builder.Mesh, new Vector3(0, 0, z));
        }
    }

    private static void RaiseArches(Site site)
    {
        var (pink, violet, blue, cyan) =
            (LightArches.Arch(0xFF3F7F), LightArches.Arch(0xC64BFF), LightArches.Arch(0x4F7BFF), LightArches.Arch(0x2FD9E8));
        ReadOnlySpan<Thing> arches = [pink, violet, blue, cyan, blue, violet];
        var count = 0;
        // Three arches in a row share a color: counts 0 to 2 are pink, 3 to 5 violet, and 18
        // starts again with pink. The list runs to cyan and back, so that neighboring groups have
        // related colors.
        for (var z = -360f; z < 360; z += 12) site.Stage.Place(arches[count++ / 3 % arches.Length], new Vector3(0, Pavement, z));
    }

    private static void HangSigns(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (var z = -450f; z < 450; z += site.Dice.Range(9, 17))
            {
                var (low, high) = (site.Dice.Range(4.8f, 6.5f), site.Dice.Range(9, 14));
                var x = side * 11.4f;
                var mesh = site.Stage.Chunk("Neon", z);
                mesh.Use(site.Dice.Pick<int>([0xFF2F6D, 0x27E0D0, 0xFFB02E, 0xB95BFF, 0x5CFF7E, 0xFF5A2A]));
                // Lit boxes 1 high with gaps of 0.25. Stopping at high - 1 keeps the last one
                // below the top: from 5 to 10 they start at 5, 6.25, 7.5 and 8.75.
                for (var y = low; y < high - 1; y += 1.25f)
                    mesh.Box(new Vector3(x - 0.5f, y, z - 0.12f), new Vector3(x + 0.5f, y + 1, z + 0.12f), withBottom: true);
                var frame = site.Stage.Chunk("Furniture", z);
                frame.Use(0x26282C);
                // Wider than the lit boxes but thinner, so it shows around them and in the gaps
                // without covering their faces.
                frame.Box(new Vector3(x - 0.7f, low - 0.25f, z - 0.09f), new Vector3(x + 0.7f, high + 0.1f, z + 0.09f),
                    withBottom: true);
                // The arm to the wall. On the left side the wall has the smaller x, so Min and Max
                // keep the corners in order.
                frame.Box(new Vector3(MathF.Min(x, side * FacadePlace), high - 0.6f, z - 0.05f),
                    new Vector3(MathF.Max(x, side * FacadePlace), high - 0.5f, z + 0.05f));
            }
        }
    }

    private void RaiseGantries(Site site)
    {
        foreach (var z in (ReadOnlySpan<float>)[-305, 25, 345])
        {
            // In the underpass this drops only the gantry at 25; those at -305 and 345 lie outside
            // it.
            if (Cover(z, site.Number).Hidden > 0) continue;
            // Picks two different direction signs: first = 2 gives boards 11 and 9.
            var first = site.Dice.Below(3);
            site.Stage.Build("Furniture", "Signs", Signs.Gantry(PosterCount + first, PosterCount + (first + 1) % 3),
                new Vector3(0, Pavement, z));
        }
    }

    private static void RaiseBuildings(Site site)
    {
        // Shared by both sides, so that a poster also keeps its distance from the same one across
        // the street.
        var posters = new List<(int Poster, float Z)>();
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var yaw = side > 0 ? 0 : 180;
            for (var z = -StageBuilder.Half; z < StageBuilder.Half - 8;)
            {
                var width = MathF.Min(site.Dice.Range(13, 25), StageBuilder.Half - z);
                // A rest below 10 is too narrow for a building, so this one takes it: with 30
                // left, a width of 22 grows to 30. The rest is thus 0 or at least 10, and the
                // margin of 8 in the loop only absorbs rounding.
                if (StageBuilder.Half - z - width < 10) width = StageBuilder.Half - z;
                var middle = z + width / 2;
                // Moves on before the gap is decided, so that a gap takes up a whole plot.
                z += width;
                // Leaves a gap now and then.
                if (site.Dice.Chance(0.07f)) continue;
                // Gives 4 to 11 storeys, or 11 to 18 for one building in five.
                var storeys = 4 + site.Dice.Below(8) + (site.Dice.Chance(0.2f) ? 7 : 0);
                site.Stage.Build("Buildings", "Shops", Towers.Raise(site.Dice, site.Dice.Range(11, 16), width - 0.3f, storeys),
                    new Vector3(side * FacadePlace, Pavement, middle), yaw);
                if (site.Dice.Chance(0.3f)) AddPoster(site, posters, side, middle, site.Dice.Range(5.5f, 7.5f));
            }

            // A second row of 13 to 27 storeys rises behind the first and fills the view through
            // its gaps.
            for (var z = -StageBuilder.Half + 15; z < StageBuilder.Half; z += site.Dice.Range(32, 46))
                site.Stage.Build("Buildings", "Shops", Towers.Raise(site.Dice, site.Dice.Range(16, 22), site.Dice.Range(18, 26),
                    13 + site.Dice.Below(15)), new Vector3(side * site.Dice.Range(34, 44), Pavement, z), yaw);
        }
    }

    private static void AddPoster(Site site, List<(int Poster, float Z)> others, int side, float z, float width)
    {
        // Of all posters the one that hangs farthest away, on either side of the street.
        var first = site.Dice.Below(PosterCount);
        // Each poster is rated by its nearest copy; one that does not hang yet counts as
        // StageBuilder.Length away. MaxBy keeps the first of equals, so starting at a random
        // number makes the choice among unused posters random.
        var poster = Enumerable.Range(first, PosterCount).Select(number => number % PosterCount).MaxBy(number =>
            others.Where(other => other.Poster == number).Select(other => MathF.Abs(other.Z - z)).DefaultIfEmpty(StageBuilder.Length).Min());
        others.Add((poster, z));
        var mesh = new MeshBuilder();
        mesh.Use(0x2A2C30);
        mesh.Box(new Vector3(-width / 2 - 0.15f, -0.15f, Signs.Relief), new Vector3(width / 2 + 0.15f, width / 2 + 0.15f, 0.3f),
            withBottom: true);
        Signs.Print(mesh, poster, new Vector3(-width / 2, 0, 0), width, width / 2);
        // Faces the oncoming driver, and touches the wall with one edge.
        const float turn = 24;
        // Half the framed width as seen across the street after the turn. For a width of 6 it is
        // 3.15 * 0.914 = 2.88, so the center hangs at 10.62 and the outer edge meets the facade at
        // 13.5.
        var reach = (width / 2 + 0.15f) * MathF.Cos(turn * Maths.ToRadians);
        site.Stage.Build("Furniture", "Posters", mesh,
            new Vector3(side * (FacadePlace - reach), site.Dice.Range(9, 14), z), side * turn);
    }

    private void FurnishPavement(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (var z = -StageBuilder.Half + 8; z < StageBuilder.Half; z += 10)
            {
                if (Cover(z, site.Number).Hidden > 0) continue;
                site.Stand(m_Bollard, side * 8, z);
                site.Stand(m_Bollard, side * 8, z + 5);
                // Bollards stand every 5 m, but only about six in ten places get a planter, and
                // the tree goes into the same spot.
                if (!site.Dice.Chance(0.62f)) continue;
                site.Stand(m_Planter, side * 9.4f, z);
                site.Plant(site.Dice.Chance(0.5f) ? m_Tree : m_SmallTree, side * 9.4f, z, 0.85f, 1.05f);
            }
        }
    }

    /// <summary>People before the shops, alone or in small groups, and tables of cafes.</summary>
    private void Populate(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (var z = -StageBuilder.Half + 5; z < StageBuilder.Half - 5; z += site.Dice.Range(3, 9))
            {
                if (Cover(z, site.Number).Hidden > 0) continue;
                if (site.Dice.Chance(0.12f))
                {
                    var table = site.Dice.Pick<Thing>(m_Tables);
                    // The inner loop moves z itself, so that nobody is placed among the tables.
                    // From z = 0 with end = 7 they stand at 0, 3 and 6, and the outer loop goes on
                    // from 9.
                    for (var end = MathF.Min(z + site.Dice.Range(3, 9), StageBuilder.Half - 5); z < end; z += 3)
                        SetTable(site, table, side * 11.9f, z);
                    continue;
                }

                // Nobody walks into the walls of the underpass.
                if (site.Dice.Chance(0.4f) && Cover(z - Passers.Way, site.Number).Hidden == 0)
                {
                    // Between the trees and those who stand.
                    Place(site, site.Dice.Pick<int>(Passers.Walkers), side * site.Dice.Range(10.4f, 10.9f), z, 0, walks: true);
                    continue;
                }

                // Those who stand keep farther out than the walkers' band of 10.4 to 10.9, yet in
                // front of the facade at 13.5.
                var x = side * site.Dice.Range(11.3f, 12.7f);
                var isPair = site.Dice.Chance(0.45f);
                // Those who are alone look at the shops or along the street; two look at each other.
                var yaw = isPair ? site.Dice.Range(-40, 40) : site.Dice.Chance(0.5f) ? side * 90 : site.Dice.Range(0, 360);
                var first = site.Dice.Below(Passers.Count);
                Place(site, first, x, z, yaw);
                if (!isPair) continue;
                // The other stands 0.95 away in the direction of view. With yaw within 40 degrees
                // this shifts x by at most 0.61, so even from 12.7 it stays before the facade.
                var toOther = Vector2.Create(MathF.Sin(yaw * Maths.ToRadians), MathF.Cos(yaw * Maths.ToRadians)) * 0.95f;
                // Adds 1 to Count - 1 and wraps around, so the second person is never the same
                // model as the first.
                Place(site, (first + 1 + site.Dice.Below(Passers.Count - 1)) % Passers.Count, x + toOther.X, z + toOther.Y, yaw + 180);
            }
        }
    }

    /// <summary>The surface "Person" reads from the variation who walks.</summary>
    private void Place(Site site, int passer, float x, float z, float yaw, bool walks = false) =>
        site.Stage.Place(m_Passers[passer], new Vector3(x, Pavement, z), yaw, site.Dice.Range(0.93f, 1.05f),
            walks ? site.Dice.Range(0.51f, 1) : site.Dice.Range(0.01f, 0.49f));

    private void SetTable(Site site, Thing table, float x, float z)
    {
        site.Stand(table, x, z);
        // One seat on each side along the street, drawn separately, so a table can also stay
        // empty. The yaw turns each guest towards the table.
        foreach (var end in (ReadOnlySpan<int>)[-1, 1])
        {
            // Who stands in the ground up to the knees seems to sit, as the barrier hides legs.
            if (site.Dice.Chance(0.6f))
                site.Stage.Place(site.Dice.Pick<Thing>(m_Passers), new Vector3(x, Pavement - 0.4f, z + end * Cafe.ChairPlace), end > 0 ? 180 : 0);
        }
    }

    private static MeshBuilder Planter()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x8C877E);
        mesh.Box(new Vector3(-0.75f, 0, -0.75f), new Vector3(0.75f, 0.5f, 0.75f));
        mesh.Use(0x4A3B2C);
        // The earth is 0.1 narrower on each side than the stone and 0.02 higher, so it shows
        // inside a rim.
        mesh.Box(new Vector3(-0.65f, 0.4f, -0.65f), new Vector3(0.65f, 0.52f, 0.65f));
        return mesh;
    }

    private static MeshBuilder Bollard()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x33363A);
        mesh.Tube(Vector3.Zero, new Vector3(0, 0.85f, 0), 0.09f, 0.09f, 7);
        // Slot 1 is the second material named for the bollard's Thing, "Neon", so only the cap
        // glows. The order of names there must match.
        mesh.Slot = 1;
        mesh.Use(0xFFD9A0);
        mesh.Tube(new Vector3(0, 0.85f, 0), new Vector3(0, 0.97f, 0), 0.09f, 0.08f, 7, withEnd: true);
        return mesh;
    }

    private static MeshBuilder Kerb()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0xA39E95);
        mesh.Box(new Vector3(-0.12f, -0.1f, 0), new Vector3(0.15f, Pavement + 0.01f, 20));
        return mesh;
    }
}
