using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Caches gradients that are drawn repeatedly.</summary>
internal sealed class ShaderCache
{
    private const int MostKept = 300;

    private readonly Dictionary<(Fill Fill, float Top, float Bottom), SKShader> m_Kept = [];

    public SKShader Find(in Fill fill, float top, float bottom)
    {
        if (m_Kept.TryGetValue((fill, top, bottom), out var known)) return known;
        if (m_Kept.Count >= MostKept)
        {
            foreach (var shader in m_Kept.Values) shader.Dispose();
            m_Kept.Clear();
        }

        SKColor[] colors = [Painter.ToSkia(fill.Top), Painter.ToSkia(fill.Bottom)];
        return m_Kept[(fill, top, bottom)] = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp);
    }
}
