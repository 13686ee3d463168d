using Duneshift.Engine.Drawing;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Switches between the light of a room and the light outdoors.</summary>
internal sealed class Lighting(ScenePainter scene, SkyPainter sky, RoomGloss gloss, TextureStore textures)
{
    private readonly Texture m_Noise = NoisePicture.Draw();

    /// <summary>Sets the light for what is drawn next.</summary>
    /// <param name="room">Null outdoors.</param>
    public Surroundings Set(RoomLight? room)
    {
        var air = room?.Air ?? Surroundings.Drawn;
        textures.Bind(FrameTextures.NoiseMap, m_Noise);
        if (room != null)
        {
            gloss.Bind(room);
        }
        else
        {
            sky.Update();
            sky.Bind();
        }

        scene.Light(air, room);
        return air;
    }

    /// <summary>Makes the sky for light outdoors over several pictures. Returns true once it is ready.</summary>
    public bool PrepareSky() => sky.Prepare();

    /// <summary>Frees what only the light of other places needed.</summary>
    public void ForgetOthers()
    {
        if (DrawList.Room != null) sky.ForgetComing();
        else gloss.Free();
    }
}
