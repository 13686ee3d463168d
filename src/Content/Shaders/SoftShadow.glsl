// The dark, soft-edged patch under a car, on a flat card as long and wide as the car's shadow.
#define UNLIT
#define NOFOG
uniform float Strength = 0.8;
#ifdef HAS_ShapeMap
uniform sampler2D ShapeMap;
#endif

void look(in Corner corner, inout Looks looks)
{
    vec2 rim = abs(corner.uv - 0.5) * 2.0;
    looks.color = vec3(0.0);
#ifdef HAS_ShapeMap
    // The light that gets everywhere, by the car's own shape.
    vec2 inside = smoothstep(vec2(1.0), vec2(0.6, 0.8), rim);
    looks.alpha = 0.96 * (1.0 - texture(ShapeMap, corner.uv).r) * inside.x * inside.y;
#else
    vec2 inside = smoothstep(vec2(1.0), vec2(0.45, 0.7), rim);
    looks.alpha = Strength * inside.x * inside.y;
#endif
    looks.alpha *= 1.0 - smoothstep(FarStart, FarEnd, corner.distance);
}
