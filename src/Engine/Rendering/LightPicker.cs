/*
 * Ranks the scene's lamps by brightness, range and distance from the eye, in one pass over the
 * draw list. The best are kept sorted in two parallel arrays, reused between calls, and then
 * copied into the frame.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Selects the few lamps that matter most for a camera.</summary>
internal sealed class LightPicker
{
    private readonly Light?[] m_Best = new Light?[FrameData.MostLights];
    private readonly float[] m_Scores = new float[FrameData.MostLights];

    /// <summary>Writes the selected lamps into the frame and returns their number.</summary>
    public int Pick(Vector3 eye, ref FrameData frame)
    {
        var count = 0;
        foreach (var light in DrawList.Lights)
        {
            // Zero within the lamp's range. With range 10 and distance 13 it is 3, which divides
            // the score by 10.
            var away = Math.Max(Vector3.Distance(light.Object.Position, eye) - light.Range, 0);
            var score = light.Color.Length() * light.Range / (1 + away * away);
            // With scores 9 and 5, a new 7 moves from place 2 to 1, and the 5 shifts back. In a
            // full list the last drops out.
            var place = count;
            while (place > 0 && m_Scores[place - 1] < score) place--;
            if (place == FrameData.MostLights) continue;
            if (count < FrameData.MostLights) count++;
            for (var i = count - 1; i > place; i--) (m_Best[i], m_Scores[i]) = (m_Best[i - 1], m_Scores[i - 1]);
            (m_Best[place], m_Scores[place]) = (light, score);
        }

        for (var i = 0; i < count; i++)
        {
            var light = m_Best[i]!;
            // Negative for a lamp that shines in all directions.
            var opening = light.BeamAngle > 0 ? MathF.Tan(light.BeamAngle * 0.5f * Maths.ToRadians) : -1;
            frame.LightPlaces[i] = new Vector4(light.Object.Position, 1 / Math.Max(light.Range, 0.01f));
            frame.LightColors[i] = new Vector4(light.Color, opening);
            frame.LightBeams[i] = new Vector4(light.Object.Forward, 0);
            // Otherwise the picker would keep a removed lamp in memory.
            m_Best[i] = null;
        }

        frame.LightCount = count;
        return count;
    }
}
