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

/// The brightness on the border between two rows, some pixels to the side.
float look(vec2 border, float aside)
{
    return textureLod(Picture, border + vec2(aside, 0.0) * Texel, 0.0).r;
}

/// How many pixels an edge goes on, and by which side of it (1 the neighbour's, -1 the own one) it ends.
float reachOf(vec3 offEdge, out float end)
{
    vec3 ends = step(0.25, abs(offEdge));
    float found = ends.x > 0.0 ? offEdge.x : ends.y > 0.0 ? offEdge.y : ends.z > 0.0 ? offEdge.z : 0.0;
    end = sign(found);
    return ends.x > 0.0 ? 1.5 : ends.y > 0.0 ? 3.0 : ends.z > 0.0 ? 6.0 : 12.0;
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

    // An almost level edge steps only every few pixels, which no blur along it can hide: the pixel takes on as much of its
    // neighbour across the edge as the true line would cover.
    bool isAbove = abs(up - middle) > abs(down - middle);
    float jump = (isAbove ? up : down) - middle;
    float nextJump = isAbove ? high.y - right : low.w - left;
    bool isLevel = abs(up - down) + abs(high.y - right) + abs(left - low.w) > abs(right - left) + abs(high.y - up) + abs(down - low.w);
    float across = 0.0;
    if (isLevel && abs(jump) > 0.1 && nextJump / jump > 0.4)
    {
        vec2 border = at + vec2(0.0, isAbove ? 0.5 : -0.5) * Texel;
        vec3 ahead = (vec3(look(border, 1.5), look(border, 3.0), look(border, 6.0)) - middle) / jump - 0.5;
        vec3 behind = (vec3(look(border, -1.5), look(border, -3.0), look(border, -6.0)) - middle) / jump - 0.5;
        vec2 reach, end;
        reach.x = reachOf(ahead, end.x);
        reach.y = reachOf(behind, end.y);
        float whole = reach.x + reach.y;
        if (whole > 3.5)
        {
            along = vec2(0.0);
            float nearer = min(reach.x, reach.y);
            // Only where the edge ends by turning towards the neighbour does its line run through this pixel.
            if ((reach.x < reach.y ? end.x : end.y) > 0.0) across = (isAbove ? 1.0 : -1.0) * (0.5 - nearer / whole);
        }
    }

    vec2 place = at + vec2(0.0, across) * Texel;
    vec4 sum = 0.5 * (textureLod(Picture, place + along * 0.66, 0.0) + textureLod(Picture, place - along * 0.66, 0.0));
    result = vec4(darken(sum.gba), 1.0);
#endif
}
