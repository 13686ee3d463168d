// Tubes, lanterns and strips of light. The corner's color holds openness to the sky and the light's own color, as seen on
// a screen. By day they are pale plastic.
uniform float Strength = 6.0;

void look(in Corner corner, inout Looks looks)
{
    vec3 light = corner.color.gba * corner.color.gba;
    looks.color = light * 0.5 + 0.06;
    looks.roughness = 0.5;
    looks.glow = light * (0.12 + Strength * smoothstep(0.2, 0.9, Night));
    // A wet road is drawn from below, and small: the thin strip on a barrier would break into a row of dashes there.
    if (CameraPosition.y < 0.0 && corner.position.y < 1.0)
    {
        looks.color = vec3(0.3);
        looks.glow = vec3(0.0);
    }
}
