// Shops on the ground floors of buildings: name, window and often an awning. The corner's color holds openness to the sky and the
// paint as seen on a screen. Texture coordinates count shops along the wall; whole numbers added to them vary the shops.

/// Fronts of shops in 4 columns and 3 rows, and below them a second name for each, a quarter as high.
uniform sampler2D ColorMap;

// Left, lower, right and upper edge in the front.
const vec4 PANE = vec4(0.05, 0.08, 0.95, 0.76), BOARD = vec4(0.06, 0.825, 0.94, 0.945);

const vec3 AWNINGS[4] = vec3[4](
    vec3(0.42, 0.04, 0.03), vec3(0.03, 0.2, 0.12), vec3(0.04, 0.12, 0.34), vec3(0.55, 0.26, 0.03));

/// How much of a pixel lies within the edges.
float within(vec4 edges, vec2 f, vec2 pixel)
{
    vec2 inside = clamp(min(f - edges.xy, edges.zw - f) / pixel + 0.5, 0.0, 1.0);
    return inside.x * inside.y;
}

void look(in Corner corner, inout Looks looks)
{
    vec2 id = floor(corner.uv);
    vec2 f = corner.uv - id;
    vec2 pixel = fwidth(corner.uv);
    float near = clamp(1.5 - max(pixel.x, pixel.y) * 2.2, 0.0, 1.0);
    float pane = mix(0.6, within(PANE, f, pixel), near);
    float board = within(BOARD, f, pixel) * near;

    // Neighbours always differ.
    float number = mod(id.x * 5.0 + id.y * 7.0, 12.0);
    vec2 cell = vec2(mod(number, 4.0), floor(number * 0.25));
    float chance = random(id);
    bool hasSecondName = fract(chance * 13.0) > 0.5 && f.y > 0.79;
    if (hasSecondName) cell.y = 3.0 + 0.25 * cell.y;
    // Nearly all shops are seen at a flat angle, from which they would be blurred.
    vec3 front = texture(ColorMap, (cell + vec2(f.x, 1.0 - f.y)) / vec2(4.0, 3.75), -1.0).rgb;
    front *= front * (0.3 + 0.7 * front);

    looks.color = corner.color.gba * corner.color.gba * (0.82 - 0.25 * near * smoothstep(0.93, 1.0, f.y));
    looks.color = mix(looks.color, 0.02 + 0.28 * front, pane);
    looks.color = mix(looks.color, 0.8 * front, board);

    // Stripes of cloth, darker towards the wall above, with a scalloped hem.
    float hem = 0.56 + 0.025 * abs(sin(f.x * 44.0));
    float awning = step(fract(chance * 7.0), 0.45) * step(hem, f.y) * step(f.y, 0.79) * step(abs(f.x - 0.5), 0.48) * near;
    float stripe = clamp((0.25 - abs(fract(f.x * 7.0) - 0.5)) / (pixel.x * 7.0) + 0.5, 0.0, 1.0);
    vec3 cloth = mix(AWNINGS[int(fract(chance * 29.0) * 3.99)], vec3(0.62, 0.6, 0.55), stripe);
    looks.color = mix(looks.color, cloth * (0.55 + 0.6 * smoothstep(0.56, 0.79, f.y)), awning);
    pane *= 1.0 - awning;

    // Shops keep their lamps on by day, and most of them at night.
    float open = mix(0.85, step(chance, 0.85), near);
    looks.glow = front * (pane * mix(0.2, 1.5 * open, Night) + board * Night * 1.6 * front);
    looks.occlusion = corner.color.r;
    looks.roughness = mix(0.85, 0.12, pane);
}
