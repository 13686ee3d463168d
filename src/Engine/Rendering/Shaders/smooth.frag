// Smooths stepped edges along their direction. The picture's channels are brightness, red, green and blue.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform vec2 Texel;
uniform float Twice = 2.0;  // a constant would make the driver unroll the loop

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

/// The average brightness of two rows, some pixels to the side.
float look(vec2 border, float aside)
{
    return textureLod(Picture, border + vec2(aside, 0.0) * Texel, 0.0).r;
}

void main()
{
    vec4 low = around(at - Texel * 0.5);
    vec4 high = around(at + Texel * 0.5);
    float left = low.x, right = high.z, up = high.x, down = low.z, middle = low.y;
    float least = min(min(left, right), min(up, down));
    float most = max(max(left, right), max(up, down));
    float span = max(most, middle) - min(least, middle);
    vec2 slope = vec2(-((up - down) * 2.0 + high.y - low.w), (right - left) * 2.0 + high.y - low.w);
    vec2 along = slope / (min(abs(slope.x), abs(slope.y)) + 0.02 + max(most, middle) * 0.06);
    along = clamp(along, -2.5, 2.5) * Texel * 0.5 * smoothstep(0.03, 0.09, span / (max(most, middle) + 0.15));

    // A pixel that differs from all its neighbours belongs to something thinner than a pixel, such as a leaf or a rail. Blur it,
    // because it would flicker.
    ivec2 here = ivec2(at / Texel);
    vec2 others = vec2(texelFetch(Picture, here + ivec2(-1, 1), 0).r, texelFetch(Picture, here + ivec2(1, -1), 0).r);
    float darkest = min(min(least, min(others.x, others.y)), min(low.w, high.y));
    float brightest = max(max(most, max(others.x, others.y)), max(low.w, high.y));
    if (max(darkest - middle, middle - brightest) > 0.05) along = vec2(1.5, 0.0) * Texel;

    // A nearly horizontal edge has steps that are many pixels long, which no blur along the edge can hide. Instead, the pixel is
    // blended with its neighbour across the edge by the share that a perfect line would cover.
    bool isAbove = abs(up - middle) > abs(down - middle);
    float jump = (isAbove ? up : down) - middle;
    float nextJump = isAbove ? high.y - right : low.w - left;
    bool isLevel = abs(up - down) + abs(high.y - right) + abs(left - low.w) > abs(right - left) + abs(high.y - up) + abs(down - low.w);
    bool goesOn = isLevel && abs(jump) > 0.1 && nextJump / jump > 0.4;
    vec2 border = at + vec2(0.0, isAbove ? 0.5 : -0.5) * Texel;

    // Find out how far the edge continues on both sides, and how it ends there: 1 towards the neighbour, -1 towards this pixel.
    // Without a graphics card, both branches of an "if" are executed for every pixel, but a loop ends as soon as no pixel needs it.
    vec2 reach = vec2(12.0);
    vec2 end = vec2(0.0);
    float aside = 1.5;
    do
    {
        vec2 offEdge = (vec2(look(border, aside), look(border, -aside)) - middle) / jump - 0.5;
        vec2 ends = step(0.25, abs(offEdge)) * step(12.0, reach);
        reach = mix(reach, vec2(aside), ends);
        end += sign(offEdge) * ends;
        aside *= Twice;
    }
    while (goesOn && aside < 12.0 && max(reach.x, reach.y) == 12.0);

    float across = 0.0;
    float whole = reach.x + reach.y;
    if (goesOn && whole > 3.5)
    {
        along = vec2(0.0);
        // The perfect line only crosses this pixel if the nearer end turns towards the neighbour.
        if ((reach.x < reach.y ? end.x : end.y) > 0.0) across = (isAbove ? 1.0 : -1.0) * (0.5 - min(reach.x, reach.y) / whole);
    }

    vec2 place = at + vec2(0.0, across) * Texel;
    vec4 sum = 0.5 * (textureLod(Picture, place + along * 0.66, 0.0) + textureLod(Picture, place - along * 0.66, 0.0));
    result = vec4(darken(sum.gba, at), 1.0);
}
