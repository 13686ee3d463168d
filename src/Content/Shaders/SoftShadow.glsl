// The dark, soft-edged patch under a car, on a flat card as long and wide as the car's shadow.
#define UNLIT
#define NOFOG
uniform float Strength = 0.8;

void look(in Corner corner, inout Looks looks)
{
    vec2 rim = abs(corner.uv - 0.5) * 2.0;
    vec2 inside = smoothstep(vec2(1.0), vec2(0.45, 0.7), rim);
    looks.color = vec3(0.0);
    looks.alpha = Strength * inside.x * inside.y * (1.0 - smoothstep(FarStart, FarEnd, corner.distance));
}
