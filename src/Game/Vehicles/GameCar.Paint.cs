using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Vehicles;

/// <summary>The color and the skin of the body. A car without one of its two body materials changes only the other.</summary>
public sealed partial class GameCar
{
    private static readonly PropertyId m_PaintColor = "Color";
    private static readonly PropertyId m_InnerColor = "_ColIn";
    private static readonly PropertyId m_OuterColor = "_ColOut";
    private static readonly PropertyId m_InnerGloss = "_GlossIn";
    private static readonly PropertyId m_OuterGloss = "_GlossOut";
    private static readonly PropertyId m_Highlight = "_Highlight";
    private static readonly PropertyId m_SkinMap = "ColorMap";
    private static readonly PropertyId m_SkinPlace = "SkinPlace";

    private Color m_BodyColor = Color.White;

    /// <summary>Puts a paint onto a body material.</summary>
    public static void Paint(Material body, ColorInfo color) => body
        .Set(m_PaintColor, color.MainColor.ToLight())
        .Set(m_InnerColor, color.InnerColor.ToLight())
        .Set(m_OuterColor, color.OuterColor.ToLight())
        .Set(m_InnerGloss, color.InnerGloss)
        .Set(m_OuterGloss, color.OuterGloss)
        .Set(m_Highlight, color.Highlight);

    /// <summary>Puts a skin on a body material; null for only the paint.</summary>
    public static void Cover(Material body, Texture? skin, Vector2 tile, Vector2 offset) =>
        body.Set(m_SkinMap, skin).Set(m_SkinPlace, new Vector4(tile, offset.X, offset.Y));

    public void SetBodyColorInfo(ColorInfo color)
    {
        m_BodyColor = color.MainColor;
        if (mInGameCarBodyColorMaterial != null) Paint(mInGameCarBodyColorMaterial, color);
        if (mInGarageCarBodyColorMaterial != null) Paint(mInGarageCarBodyColorMaterial, color);
    }

    public void SetBodySkin(SkinInfo? skin)
    {
        var (texture, tile, offset) = CustomTexture != null ? (CustomTexture, Vector2.One, Vector2.Zero)
            : skin != null ? (skin.Texture ?? SkinManager.Instance.AlphaTexture, skin.Tile, skin.Offset)
            : (SkinManager.Instance.AlphaTexture, Vector2.One, Vector2.Zero);
        if (mInGameCarBodyColorMaterial != null) Cover(mInGameCarBodyColorMaterial, texture, tile, offset);
        if (mInGarageCarBodyColorMaterial != null) Cover(mInGarageCarBodyColorMaterial, texture, tile, offset);
    }

    /// <summary>The car's color on radars.</summary>
    public Color GetBodyColor() => m_BodyColor;
}
