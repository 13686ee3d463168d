using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Tests.Drawing;

public sealed class SkyMaterialTests
{
    [Fact]
    public void A_sky_comes_back_from_its_material_as_it_was()
    {
        var sky = new Surroundings
        {
            SunColor = new Vector3(1, 2, 3), Clouds = 0.7f, Skyline = Skyline.Towers, MayChange = true, Night = 0.5f,
            Lamps = new LampRows(30, -8, 9, 7, new Vector3(4, 3, 2)) { HasLeft = false, HasRight = true },
        };
        var material = new Material("Sky_Summer", SkyMaterial.Shader);
        SkyMaterial.Write(material, sky);

        var read = SkyMaterial.Read(material);

        Assert.Equal((sky.SunColor, sky.Clouds, sky.Skyline, sky.MayChange, sky.Night), (read.SunColor, read.Clouds, read.Skyline, read.MayChange, read.Night));
        Assert.Equal(sky.Lamps, read.Lamps);
        Assert.Equal(new Surroundings().Zenith, read.Zenith);
    }
}
