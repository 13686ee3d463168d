using SkiaSharp;

namespace Duneshift.Engine.Interface;

/// <summary>Caches gradients that are drawn repeatedly.</summary>
internal sealed class ShaderCache
{
    private const int MostKept = 300;

    /// <summary>Number of colors that approximate a smooth curve.</summary>
    private const int EasedSteps = 9;

    private readonly Dictionary<(Fill Fill, float Top, float Bottom, bool IsEased), SKShader> m_Kept = [];

    public SKShader Plain(in Fill fill, float top, float bottom) => Find(fill, top, bottom, isEased: false);

    /// <summary>A gradient that starts and ends gradually, so that neither end is visible as an edge.</summary>
    public SKShader Eased(in Fill fill, float top, float bottom) => Find(fill, top, bottom, isEased: true);

    private SKShader Find(in Fill fill, float top, float bottom, bool isEased)
    {
        if (m_Kept.TryGetValue((fill, top, bottom, isEased), out var known)) return known;
        if (m_Kept.Count >= MostKept)
        {
            foreach (var shader in m_Kept.Values) shader.Dispose();
            m_Kept.Clear();
        }

        var colors = new SKColor[isEased ? EasedSteps : 2];
        for (var i = 0; i < colors.Length; i++)
        {
            var t = i / (colors.Length - 1f);
            colors[i] = Painter.ToSkia(Color.Lerp(fill.Top, fill.Bottom, isEased ? Maths.Smooth(t) : t));
        }

        return m_Kept[(fill, top, bottom, isEased)] =
            SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp);
    }
}
