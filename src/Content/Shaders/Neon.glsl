// Tubes, lanterns and strips of light. The corner's color holds openness to the sky and the light's own color, as seen on
// a screen. By day they are pale plastic.
uniform float Strength = 6.0;

void look(in Corner corner, inout Looks looks)
{
    vec3 light = corner.color.gba * corner.color.gba;
    looks.color = light * 0.5 + 0.06;
    looks.roughness = 0.5;
    looks.glow = light * (0.12 + Strength * smoothstep(0.2, 0.9, Night));
}
