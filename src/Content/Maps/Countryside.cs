using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps;

internal sealed class Countryside : Landscape
{
    private readonly Thing m_Post;

    public Countryside(MapFigures figures, MaterialShelf materials) : base(figures, materials)
    {
        materials.Add("SkyDay", "Sky", (_, _) => { });
        materials.Add("SkyEvening", "Sky", (_, _) => { });
        materials.Add("SkyNight", "Sky", (_, _) => { });
        materials.Add("Road", "Standard", (material, _) => material.Set("Color", new Vector4(0.1f, 0.1f, 0.1f, 1)).Set("Roughness", 0.8f));
        materials.Add("Ground", "Standard", (material, _) => material.Set("Color", new Vector4(0.12f, 0.17f, 0.05f, 1)).Set("Roughness", 1f));
        materials.Add("Furniture", "Standard", (material, _) => material.Set("Color", new Vector4(0.7f, 0.7f, 0.7f, 1)).Set("Roughness", 0.7f));
        var post = new MeshBuilder();
        post.Box(new Vector3(-0.05f, -0.3f, -0.05f), new Vector3(0.05f, 0.95f, 0.05f));
        m_Post = new Thing("Post", post, "Furniture");
    }

    public override void Furnish(StageBuilder stage, int number)
    {
        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += 50)
        {
            void Strip(string material, float left, float right, float y) => stage.Chunk(material, z).Quad(
                new Vector3(left, y, z), new Vector3(left, y, z + 50), new Vector3(right, y, z + 50), new Vector3(right, y, z), new Vector2(right - left, 50));
            Strip("Road", -7, 7, 0);
            Strip("Ground", -250, -7, -0.02f);
            Strip("Ground", 7, 250, -0.02f);
        }

        for (var z = -StageBuilder.Half; z < StageBuilder.Half; z += 25)
            foreach (var x in (ReadOnlySpan<float>)[-6.6f, 6.6f]) stage.Place(m_Post, new Vector3(x, 0, z));
    }
}
