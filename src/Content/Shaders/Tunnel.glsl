// Tiled walls and a dark ceiling with two rows of lamps, which light everything below them by day and night.
void look(in Corner corner, inout Looks looks)
{
    vec3 place = corner.objectPosition;
    float along = place.z + 500.0;
    float nearLamp = 0.75 + 0.25 * cos((along - 3.0) * 0.628318);
    vec3 lamp = vec3(2.6, 2.0, 1.35);
    float dirt = texture(NoiseMap, vec2(along * 0.05, place.y * 0.3)).g;
    looks.roughness = 0.35;
    looks.occlusion = corner.color.r;
    if (corner.normal.y < -0.5)
    {
        vec2 across = abs(vec2(abs(place.x) - 3.0, mod(along, 10.0) - 3.0));
        float bar = step(across.x, 0.16) * step(across.y, 2.0);
        looks.color = vec3(0.06);
        looks.glow = looks.color * lamp * 0.35 + bar * vec3(9.0, 7.0, 4.6);
        return;
    }

    // Light tiles between a dark foot and a dark top, with a blue line that flies past.
    vec2 tile = fract(vec2(along * 0.8, place.y * 1.6));
    vec2 gap = fwidth(vec2(along * 0.8, place.y * 1.6));
    float joints = (1.0 - smoothstep(0.02, 0.02 + gap.x, min(tile.x, 1.0 - tile.x)) * smoothstep(0.03, 0.03 + gap.y, min(tile.y, 1.0 - tile.y))) * clamp(1.0 - gap.x * 2.0, 0.0, 1.0);
    float tiled = step(0.95, place.y) * step(place.y, 3.4);
    looks.color = mix(vec3(0.11, 0.115, 0.12), vec3(0.6, 0.57, 0.5) * (1.0 - 0.35 * joints), tiled) * (0.75 + 0.5 * dirt);
    looks.glow = looks.color * lamp * nearLamp * mix(0.75, 0.4, smoothstep(2.0, 5.7, place.y));
    looks.glow += vec3(0.1, 1.2, 3.0) * step(abs(place.y - 3.5), 0.05);
}
