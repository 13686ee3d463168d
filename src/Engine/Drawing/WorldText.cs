using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// A line of text in the world, for example on a number plate, a gauge or a checkpoint. It is centered on its object and readable
/// when looking along the object's forward axis.
/// </summary>
public sealed class WorldText : Component
{
    private const int PixelsOfLine = 48;
    private const int PixelsOfPoster = 384;

    /// <summary>Cached, because gauges show the same few numbers again and again.</summary>
    private static readonly Dictionary<(string, bool), Line> m_Lines = [];

    private MeshRenderer? m_Renderer;
    private string m_Text = "";
    private bool m_IsStale = true;

    static WorldText() => HostReset.Register(m_Lines.Clear);

    public string Text
    {
        get => m_Text;
        set
        {
            if (m_Text == value) return;
            m_Text = value;
            m_IsStale = true;
        }
    }

    /// <summary>Height of the text in metres.</summary>
    public float Height { get; set; } = 0.1f;

    /// <summary>Maximum width in metres. Longer text is squeezed.</summary>
    public float MostWidth { get; set; } = float.MaxValue;

    /// <summary>Linear color with alpha.</summary>
    public Vector4 Color { get; set; } = Vector4.One;

    /// <summary>
    /// Extra bold, slanted, and sharp enough for a whole wall. Such a text takes longer to draw, so don't change it often.
    /// </summary>
    public bool IsPoster { get; set; }

    /// <summary>Whether it glows, like a display.</summary>
    public bool Glows { get; set; }

    protected internal override void OnEnabled() => Show();

    protected internal override void OnDisabled()
    {
        if (m_Renderer.Exists()) m_Renderer.Enabled = false;
    }

    protected internal override void OnLateFrame()
    {
        if (m_IsStale) Show();
    }

    private void Show()
    {
        m_IsStale = false;
        if (!m_Renderer.Exists())
        {
            var page = new SceneObject("Line") { Layer = Object.Layer };
            page.SetParent(Object, keepWorldPlace: false);
            m_Renderer = page.Add<MeshRenderer>(renderer =>
            {
                renderer.CastsShadow = false;
                renderer.Materials = [new Material("Text", Glows ? "Unlit" : "Standard") { Blend = BlendMode.Fade }.Set("Color", Color)];
            });
        }

        m_Renderer.Enabled = m_Text.Length > 0;
        if (m_Text.Length == 0) return;
        if (!m_Lines.TryGetValue((m_Text, IsPoster), out var line)) m_Lines[(m_Text, IsPoster)] = line = Write(m_Text, IsPoster);
        m_Renderer.Object.LocalScale = new Vector3(MathF.Min(Height, MostWidth / line.Aspect), Height, Height);
        m_Renderer.Mesh = line.Mesh;
        m_Renderer.Materials[0].Set("ColorMap", line.Picture);
    }

    private static Line Write(string text, bool isPoster)
    {
        var height = isPoster ? PixelsOfPoster : PixelsOfLine;
        var format = new TextFormat(height * 0.8f, isPoster ? FontWeight.ExtraBold : FontWeight.Bold, Leans: isPoster, IsRich: false);
        // A name on a number plate can be written in any script.
        var layout = new TextLayout(text, format);
        var width = (int)MathF.Ceiling(layout.Width) + (isPoster ? height / 5 : 4);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(bitmap))
        {
            // Make transparent pixels white, so that the edges don't get darker when the picture is scaled.
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Translate(2, (height - layout.Height) / 2);
            layout.Draw(canvas, paint, usesOwnColors: false, age: 0);
        }

        var pixels = bitmap.Bytes;
        for (var i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2]) = (255, 255, 255);
        var picture = Texture.FromPixels(text, width, height, pixels);
        var half = width / (2f * height);
        return new Line(picture, 2 * half, new Mesh
        {
            Name = "Line",
            Positions = [new(-half, -0.5f, 0), new(-half, 0.5f, 0), new(half, 0.5f, 0), new(half, -0.5f, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            TextureCoordinates = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)],
            Indices = [0, 1, 2, 0, 2, 3],
            Parts = [new MeshPart(0, 6)],
        });
    }

    private sealed record Line(Texture Picture, float Aspect, Mesh Mesh);
}
