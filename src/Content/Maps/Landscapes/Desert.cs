/*
 * Builds the desert landscape: the constructor registers seasonal materials and makes the models,
 * Height and Soil describe the ground, and Decorate furnishes one stage at a time. Decorate goes
 * from fixed things to loose ones: station or canyon first, then mesas, billboards, cacti and
 * scattered growth. Large things claim their ground on the stage, and later steps such as
 * billboards and cacti ask IsFree, so the order decides what gives way. The stages share the
 * models and differ by site.Number and the dice.
 */
using Duneshift.Content.Maps.Animals;
using Duneshift.Content.Maps.Buildings;
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Maps.Plants;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Landscapes;

/// <summary>Red rock, sand across the shoulder and clear air for top speed.</summary>
internal sealed class Desert : Landscape
{
    /// <summary>
    /// Stage numbers, compared with site.Number and with the stage given to Height. Stages 0 and 5
    /// match no special case and get the common dressing.
    /// </summary>
    private const int Flats = 0, Station = 1, Mesas = 2, Canyon = 3, Dunes = 4;
    private const float CanyonHalf = 330;
    /// <summary>
    /// Must equal the number of Poster calls in the constructor. The posters take boards 0 to 6 and
    /// the price list board 7, which RaiseStation finds as PosterCount.
    /// </summary>
    private const int PosterCount = 7;

    private readonly Thing[] m_Cacti;
    private readonly Thing[] m_Rocks;
    private readonly Thing[] m_Mesas;
    private readonly Thing m_Scrub;
    private readonly Thing m_Tuft;
    private readonly Thing m_Rail;
    private readonly Thing m_Post;
    private readonly Thing[] m_Billboards;
    private readonly Birds m_Vultures;

    public Desert(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        AddShops();
        AddPlants("Scrub", null, (material, season) => material
            .Set("LeafColor", Color(season, (20, 20, 8), (26, 18, 7), (22, 20, 12)))
            .Set("OtherLeafColor", Color(season, (28, 26, 12), (34, 22, 8), (28, 25, 16)))
            .Set("WoodColor", Color(30, 22, 14)));
        AddPlants("Grass", null, (material, _) =>
            material.Set("LeafColor", Color(44, 34, 14)).Set("OtherLeafColor", Color(52, 40, 18))
            .Set("Translucence", GrassTranslucence));
        materials.Add("Rock", "Rock", (material, season) => material.Set("Snow", Snow(season)));
        materials.Add("Wires", "Wire", (material, _) => (material.Blend, material.TwoSided) = (BlendMode.Fade, true));
        using var boards = new Boards()
            .Poster("Sundown Motel", "38 beds, 1 pool", 0xFFE8743B, 0xFF6A2C70, 0x66FFE08A)
            .Poster("ICE WATER", "next 40 minutes: none", 0xFF2FB3C9, 0xFF11607A, 0x80FFFFFF)
            .Poster("Cactus Pie", "mind the crust", 0xFFB8C24A, 0xFF3F6B35, 0x66FFFFFF)
            .Poster("Mirage Lake", "boats for hire, some day", 0xFF3C78D8, 0xFF1D3F73, 0x66A8E0FF)
            .Poster("Rattle Diner", "soup of the day: hot", 0xFFF2C14E, 0xFFB3361E, 0x80FFF4D0)
            .Poster("Old Boots", "walked 900 miles, half price", 0xFF9A6B45, 0xFF3E2A20, 0x66FFE3B8)
            .Poster("Lizard Town", "you have just missed it", 0xFF5FAE8B, 0xFF234F52, 0x66E8FFD0)
            .Prices(("Plain", "1.49"), ("Super", "1.72"), ("Diesel", "1.58"));
        var picture = boards.Finish();
        // The seasons share one picture. Finish copies the pixels, so the texture outlives the
        // boards, which are disposed when the constructor ends.
        materials.Add("Posters", "Sign", (material, _) => material.Set("ColorMap", picture).Set("Shines", 0.35f));

        // The near and the far model take the same first number, so that both show the same
        // variant; rocks and mesas do likewise.
        m_Cacti = [.. Enumerable.Range(0, 3).Select(i => new Thing($"Cactus{i}", DryPlants.Cactus(i + 2), "Furniture")
        {
            Far = (DryPlants.Cactus(i + 2, isFar: true), 45),
        })];
        m_Rocks = [.. Enumerable.Range(0, 3).Select(i =>
            new Thing($"Rock{i}", Rocks.Boulder(i + 1, 9, 0.62f), "Rock") { Far = (Rocks.Boulder(i + 1, 5, 0.62f), 45) })];
        m_Mesas = [.. Enumerable.Range(0, 4).Select(i =>
            new Thing($"Mesa{i}", Rocks.Mesa(i + 21, 26), "Rock") { Far = (Rocks.Mesa(i + 21, 13), 450), IsLandmark = true })];
        m_Scrub = new Thing("Scrub", Undergrowth.Bush(5, PlantCell.Scrub, 1.2f, 5), "Scrub") { Reach = 130, CastsShadow = false };
        m_Tuft = new Thing("Tuft", Undergrowth.Tuft(2, PlantCell.Grass, 0.9f, 0.5f), "Grass")
        {
            Reach = 50, CastsShadow = false, IsReflected = false, Detail = Detail.Low,
        };
        m_Rail = new Thing("Rail", RoadSide.Rail(4, 0x8A5A3C), "Steel") { Far = (RoadSide.FarRail(4, 0x8A5A3C), 40) };
        m_Post = new Thing("Post", RoadSide.Post(), "Furniture", "Neon") { Far = (RoadSide.FarPost(), 45), Reach = 170 };
        m_Billboards = [.. Enumerable.Range(0, PosterCount).Select(i =>
            new Thing($"Billboard{i}", Signs.Board(i, 7.5f, 2.6f), "Furniture", "Posters"))];
        // The shelf throws for an unknown name, so "Furniture" must be registered before this
        // line.
        m_Vultures = new Birds("Vulture", 0x2A211C, 2.6f, materials["Furniture"]);
        FinishPlants();
    }

    /// <summary>
    /// Names without a season. MapPacks looks them up on the shelf, so a name listed here must have
    /// been added there.
    /// </summary>
    public override string[] GlowingMaterials => [.. base.GlowingMaterials, "Shops", "Posters"];

    /// <summary>
    /// Flat at 0 up to 7.2 from the axis. The later terms start from 0 there or farther out, so the
    /// ground meets the road without a step.
    /// </summary>
    public override float Height(float x, float z, int stage)
    {
        var away = MathF.Abs(x);
        if (away < 7.2f) return 0;
        var roll = 0.5f * Wave(z, 5, x * 0.04f) + 0.3f * Wave(z, 13, x * 0.09f + 1) + 0.2f * Wave(z, 37, x * 0.25f);
        // A ditch 0.3 deep lies at 10 to 11 and is gone by 15. Rolling ground fades in from 12 to
        // 60 and hills from 70 to 230, beyond which the sum is 5.9 + 7.6 * roll.
        var height = -0.3f * Smooth(7.2f, 10, away) * (1 - Smooth(11, 15, away)) + Smooth(12, 60, away) * (roll * 1.6f + 0.9f)
            + Smooth(70, 230, away) * (5 + roll * 6);
        if (stage == Dunes)
        {
            // Long ridges lie across the wind, some of them up to the road.
            var ridge = MathF.Abs(Wave(z + x * 0.6f, 9, 0.4f * MathF.Sin(x * 0.05f)));
            // 1 - ridge peaks where the wave crosses zero, which gives sharp crests of up to 5.5,
            // or 2.2 beyond 150 from the axis. The edges 490 and 420 stand in falling order, so
            // the dunes fade out as z nears either end.
            height += Smooth(7.2f, 24, away) * (1 - ridge) * 5.5f * Smooth(490, 420, MathF.Abs(z))
                * (1 - Smooth(60, 150, away) * 0.6f);
        }

        return height;
    }

    public override Vector4 Soil(float x, float z, int stage) => new(1, 0.25f * Smooth(10, 7.5f, MathF.Abs(x)), 0, 0);

    protected override void DressRoad(Material material, Season season)
    {
        base.DressRoad(material, season);
        material.Set("DustColor", Color(46, 27, 15)).Set("Dust", 0.95f).Set("Snow", Snow(season) * 0.5f);
    }

    protected override void DressGround(Material material, Season season) => material
        .Set("FirstColor", Color(46, 24, 11.5f)).Set("SecondColor", Color(54, 31, 16.5f))
        .Set("ThirdColor", Color(38, 16.5f, 7.5f)).Set("BareColor", Color(45, 28, 17))
        .Set("Snow", Snow(season) * 0.75f);

    protected override void Decorate(Site site)
    {
        site.Row(m_Rail, 0, StageBuilder.BarrierFace, 4);
        site.Row(m_Post, 0, 6.8f, 25);
        PowerLine.Hang(site, -9.6f, site.Number == Canyon ? CanyonHalf + 10 : 0);
        switch (site.Number)
        {
            case Station: RaiseStation(site); break;
            case Canyon: CutCanyon(site); break;
        }

        // The canyon has cliffs instead. The Mesas stage tries 26 of them from 24 off the axis,
        // the others 9 from 62.
        if (site.Number != Canyon) RaiseMesas(site, site.Number == Mesas ? 26 : 9, site.Number == Mesas ? 24 : 62);
        // Begins with another poster in each stage.
        var poster = site.Number * 3;
        // Gaps of 150 to 260 give four to six spots. Stages 0 to 5 begin with posters 0, 3, 6, 2,
        // 5 and 1, and a blocked spot uses up no poster.
        for (var z = -420f; z < 450; z += site.Dice.Range(150, 260))
        {
            var side = site.Dice.Side();
            if (site.Stage.IsFree(side * 13, z, 4)) site.Stand(m_Billboards[poster++ % PosterCount], side * 13, z, side * 14);
            site.Stage.Claim(side * 13, z, 5);
        }

        for (var i = 0; i < (site.Number == Dunes ? 40 : 230); i++)
        {
            // The power draws the cacti towards the road: a roll of 0.5 gives 8.6 + 0.33 * 90,
            // about 38, where an even spread would give 54.
            var (x, z) = (site.Dice.Side() * (8.6f + MathF.Pow(site.Dice.Range(0, 1), 1.6f) * 90), site.Dice.Range(-500, 500));
            if (site.Stage.IsFree(x, z, 1))
                site.Stand(site.Dice.Pick<Thing>(m_Cacti), x, z, site.Dice.Range(0, 360), site.Dice.Range(0.7f, 1.3f));
        }

        m_Vultures.Circle(site, new Vector3(site.Dice.Side() * 28, 24, site.Dice.Range(-250, 250)), 18, 5);
        site.Scatter(m_Rocks, 420, 0, 8, 95, 1.7f, 0.25f, 1.4f);
        site.Scatter([m_Scrub], site.Number == Dunes ? 250 : 1300, 0, 8, 62, 1.8f, 0.4f, 1.1f);
        site.Scatter([m_Tuft], 4200, 0, 7.3f, 20, 1.6f, 0.4f, 0.95f);
        for (var z = -330f; z < 440; z += site.Dice.Range(260, 420))
            m_Vultures.Perch(site, RoadSide.OnRail(site.Dice.Chance(0.75f) ? 1 : -1, z), 3);
    }

    private void RaiseMesas(Site site, int count, float nearest)
    {
        for (var i = 0; i < count; i++)
        {
            var size = site.Dice.Range(0.7f, 1.5f);
            // Adding 26 * size keeps the claimed circle beyond nearest: with 24 and size 1.5 the
            // centre lies at least 63 off the axis.
            var (x, z) = (site.Dice.Side() * (nearest + 26 * size + site.Dice.Range(0, 70)), site.Dice.Range(-480, 480));
            // A taken spot is dropped and not rolled again, so count is an upper limit.
            if (!site.Stage.IsFree(x, z, 24 * size)) continue;
            site.Stage.Claim(x, z, 26 * size);
            // Sunk by 3, so that the foot stays in the ground on a slope.
            site.Stage.Place(site.Dice.Pick<Thing>(m_Mesas), new Vector3(x, site.Height(x, z) - 3, z), site.Dice.Range(0, 360),
                size, site.Dice.Range(0, 1));
        }
    }

    /// <summary>Rock walls on both sides of the road.</summary>
    private static void CutCanyon(Site site)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Rocks.Cliff(site, side, 8.4f, -CanyonHalf, CanyonHalf, 17);
            // Circles of radius 20 around 28 cover 8 to 48 from the axis, and steps of 6 let them
            // overlap along z, which keeps later things out of the rock.
            for (var z = -CanyonHalf; z < CanyonHalf; z += 6) site.Stage.Claim(side * 28, z, 20);
        }
    }

    private void RaiseStation(Site site)
    {
        site.Stage.Build("Furniture", "Neon", Roadhouse.Canopy(), new Vector3(17, site.Height(17, -40), -40));
        site.Stage.Claim(17, -40, 13);
        site.Raise(Roadhouse.Shop(site.Dice), 29, -40, 0, 12);
        site.Raise(Roadhouse.Motel(site.Dice, 7), -27, 70, 180, 20);
        // Each tower stands 26 short of a building along z: -66 for the canopy at -40, and 44 for
        // the motel at 70.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(10.5f, -66), (-10.5f, 44)])
        {
            var place = new Vector3(x, site.Height(x, z), z);
            site.Stage.Build("Furniture", "Neon", Roadhouse.PriceTower(), place);
            site.Stage.Build("Furniture", "Posters", Roadhouse.Prices(PosterCount), place);
            site.Stage.Claim(x, z, 4);
        }

        for (var i = 0; i < 5; i++)
            site.Raise(Houses.Cottage(site.Dice, HouseStyle.Desert), site.Dice.Side() * site.Dice.Range(24, 48), -330 + i * 55,
                site.Dice.Range(0, 360), 9);
    }
}
