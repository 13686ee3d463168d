// Softens stepped edges along their direction. The picture carries its brightness first, then red, green and blue.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform vec2 Texel;
uniform vec4 Backdrop;  // how strong at the upper edge and down to where, then the same for the lower edge
uniform vec3 Ink;

/// Darkness behind the interface's texts.
vec3 darken(vec3 color)
{
    vec2 fade = clamp(vec2(1.0 - at.y, at.y) / Backdrop.yw, 0.0, 1.0);
    vec2 dark = Backdrop.xz * (1.0 - fade * fade * (3.0 - 2.0 * fade));
    return mix(Ink, color, (1.0 - dark.x) * (1.0 - dark.y));
}

/// The brightness of the four pixels around a corner: upper left, upper right, lower right, lower left.
vec4 around(vec2 corner)
{
#ifdef GL_ARB_texture_gather
    return textureGather(Picture, corner);
#else
    ivec2 p = ivec2(floor(corner / Texel - 0.5));
    return vec4(texelFetch(Picture, p + ivec2(0, 1), 0).r, texelFetch(Picture, p + ivec2(1, 1), 0).r,
        texelFetch(Picture, p + ivec2(1, 0), 0).r, texelFetch(Picture, p, 0).r);
#endif
}

void main()
{
#ifdef STRETCH
    result = vec4(darken(textureLod(Picture, at, 0.0).gba), 1.0);
#else
    vec4 low = around(at - Texel * 0.5);
    vec4 high = around(at + Texel * 0.5);
    float left = low.x, right = high.z, up = high.x, down = low.z, middle = low.y;
    float least = min(middle, min(min(left, right), min(up, down)));
    float most = max(middle, max(max(left, right), max(up, down)));
    vec2 slope = vec2(-((up - down) * 2.0 + high.y - low.w), (right - left) * 2.0 + high.y - low.w);
    vec2 along = slope / (min(abs(slope.x), abs(slope.y)) + 0.02 + most * 0.06);
    along = clamp(along, -2.5, 2.5) * Texel * 0.5 * smoothstep(0.03, 0.09, (most - least) / (most + 0.15));
    vec4 sum = 0.5 * (textureLod(Picture, at + along * 0.66, 0.0) + textureLod(Picture, at - along * 0.66, 0.0));
    result = vec4(darken(sum.gba), 1.0);
#endif
}
