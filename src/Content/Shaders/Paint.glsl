// Car paint: a colored base that turns towards another color at flat angles, metal flakes, and clear coat. A skin lies
// under the coat; where it is transparent the paint shows.
#define COATED
uniform vec4 Color = vec4(0.6, 0.6, 0.6, 1.0);
uniform vec4 _ColIn = vec4(0.6, 0.6, 0.6, 1.0);
uniform vec4 _ColOut = vec4(0.6, 0.6, 0.6, 1.0);
uniform float _GlossIn = 0.85;
uniform float _GlossOut = 0.92;
uniform float _Highlight = 0.35;
uniform vec4 SkinPlace = vec4(1.0, 1.0, 0.0, 0.0);
#ifdef HAS_ColorMap
uniform sampler2D ColorMap;
#endif

const float SEAM_WIDTH = 0.0068;

float grain(vec3 cell)
{
    cell = fract(cell * vec3(0.1031, 0.1030, 0.0973));
    cell += dot(cell, cell.yzx + 33.33);
    return fract((cell.x + cell.y) * cell.z);
}

void look(in Corner corner, inout Looks looks)
{
    vec3 toEye = normalize(CameraPosition - corner.position);
    float facing = clamp(dot(corner.normal, toEye), 0.0, 1.0);
    float inner = facing * facing * (3.0 - 2.0 * facing);
    vec3 paint = mix(_ColOut.rgb, _ColIn.rgb, inner);
    float gloss = mix(_GlossOut, _GlossIn, inner);

    // Flakes are seen close up only; farther away they melt into the base.
    float near = clamp(1.2 - corner.distance * 0.8, 0.0, 1.0) * _Highlight;
    if (near > 0.0) paint *= 1.0 + near * 0.5 * (grain(floor(corner.objectPosition * 1100.0)) - 0.5);

    float metal = smoothstep(0.4, 0.9, _Highlight) * 0.75;
#ifdef HAS_ColorMap
    vec4 skin = texture(ColorMap, corner.uv * SkinPlace.xy + SkinPlace.zw);
    paint = mix(paint, skin.rgb, skin.a);
    metal *= 1.0 - skin.a;
#endif
    // The coat takes its share of the light.
    looks.color = paint * 0.75;
    looks.metal = metal;
    looks.roughness = mix(0.75, 0.35, gloss);
    looks.coat = smoothstep(0.3, 0.8, gloss);
    looks.occlusion = corner.color.r;

    // The gaps between panels are marked green. Too thin for a pixel, they would break into dots: they fade instead.
    float seam = step(0.5 / 255.0, corner.color.g) * smoothstep(0.1, 2.2, SEAM_WIDTH / length(fwidth(corner.objectPosition)));
    looks.color *= 1.0 - 0.97 * seam;
    looks.coat *= 1.0 - seam;
    looks.metal *= 1.0 - seam;
}
