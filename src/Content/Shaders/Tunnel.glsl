// Tiled walls with doors to the outside, and a dark ceiling with two rows of lamps, which light everything below them by day and
// night.
void look(in Corner corner, inout Looks looks)
{
    vec3 place = corner.objectPosition;
    float along = place.z + 500.0;
    float nearLamp = 0.55 + 0.45 * cos((along - 3.0) * 0.628318);
    vec3 lamp = vec3(2.6, 2.0, 1.35);
    float dirt = texture(NoiseMap, vec2(along * 0.05, place.y * 0.3)).g;
    looks.roughness = 0.35;
    looks.occlusion = corner.color.r;
    if (abs(place.x) < 2.0 && place.y < 5.6)
    {
        // Fans, dark inside.
        float inside = step(length(vec2(abs(place.x) - 0.8, place.y - 4.95)), 0.43);
        looks.color = mix(vec3(0.13), vec3(0.01), inside);
        looks.glow = looks.color * lamp * (0.3 + 0.3 * abs(corner.normal.x));
        return;
    }

    if (corner.normal.y < -0.5)
    {
        vec2 across = abs(vec2(abs(place.x) - 3.0, mod(along, 10.0) - 3.0));
        float bar = step(across.x, 0.16) * step(across.y, 2.0);
        looks.color = vec3(0.06);
        looks.glow = looks.color * lamp * 0.35 + bar * vec3(9.0, 7.0, 4.6);
        return;
    }

    // Light tiles over blue ones, between a dark foot and a dark top, with a blue line that flies past.
    vec2 tile = fract(vec2(along * 0.8, place.y * 1.6));
    vec2 gap = fwidth(vec2(along * 0.8, place.y * 1.6));
    float joints = (1.0 - smoothstep(0.02, 0.02 + gap.x, min(tile.x, 1.0 - tile.x)) * smoothstep(0.03, 0.03 + gap.y, min(tile.y, 1.0 - tile.y))) * clamp(1.0 - gap.x * 2.0, 0.0, 1.0);
    float tiled = step(0.95, place.y) * step(place.y, 3.4);
    vec3 tiles = mix(vec3(0.04, 0.13, 0.2), vec3(0.5, 0.49, 0.45), step(1.875, place.y));
    looks.color = mix(vec3(0.11, 0.115, 0.12), tiles * (1.0 - 0.35 * joints), tiled) * (0.6 + 0.8 * dirt);
    vec2 door = vec2(mod(along, 48.0) - 24.0, place.y);
    looks.color = mix(looks.color, vec3(0.03, 0.16, 0.1), step(abs(door.x), 0.62) * step(door.y, 2.85) * tiled);
    looks.glow = looks.color * lamp * nearLamp * mix(0.6, 0.25, smoothstep(1.6, 4.6, place.y));
    looks.glow += vec3(0.1, 1.2, 3.0) * step(abs(place.y - 3.5), 0.05);

    // A lit sign with an arrow over each door.
    vec2 onSign = abs(door - vec2(0.0, 3.1));
    float arrow = step(onSign.y, 0.14 - 0.5 * onSign.x) + step(onSign.y, 0.035) * step(onSign.x, 0.42);
    looks.glow = mix(looks.glow, mix(vec3(0.05, 1.5, 0.55), vec3(2.4), min(arrow, 1.0)), step(onSign.x, 0.55) * step(onSign.y, 0.2));
}
