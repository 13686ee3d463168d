// Houses and towers. The corner's color holds openness to the sky and the paint as seen on a screen. Texture coordinates
// count windows across and storeys up; each hundred of storeys is another kind of wall, and whole numbers added to them
// make every building its own.

const int BARE = 0, HOUSE = 1, SHUTTERS = 2, OFFICE = 3, GLASS = 4, PIERS = 5, BALCONY = 7, ROOF = 8;

// Left, lower, right and upper edge of the pane in its cell.
const vec4 PANES[9] = vec4[9](
    vec4(2.0), vec4(0.3, 0.28, 0.7, 0.78), vec4(0.34, 0.2, 0.66, 0.8), vec4(0.04, 0.3, 0.96, 0.84), vec4(0.025, 0.04, 0.975, 0.97),
    vec4(0.26, 0.1, 0.74, 0.92), vec4(2.0), vec4(0.16, 0.06, 0.84, 0.82), vec4(2.0));

const float StreetWidth = 27.0;

vec3 room(vec2 id, vec2 inPane)
{
    vec3 warm = mix(vec3(1.0, 0.6, 0.26), vec3(0.78, 0.88, 1.0), step(0.74, random(id.yx + 3.7)));
    float lamp = 0.5 + 0.7 * inPane.y;
    float curtain = 1.0 - 0.55 * step(random(id + 9.1), 0.4) * smoothstep(0.34, 0.3, min(inPane.x, 1.0 - inPane.x));
    float things = 1.0 - 0.5 * step(inPane.y, 0.2 + 0.35 * random(vec2(floor(inPane.x * 5.0), id.x)));
    return warm * lamp * curtain * things * (0.35 + 0.9 * random(id * 1.7 + 3.0));
}

/// How much of a pixel lies on a line, however thin: its edges don't jump from pixel to pixel as the driver comes nearer.
float line(float fromMiddle, float halfWidth, float pixel)
{
    return max(min(fromMiddle + 0.5 * pixel, halfWidth) - max(fromMiddle - 0.5 * pixel, -halfWidth), 0.0) / pixel;
}

/// Rows of bricks, each second one moved by half a brick. From afar only their average is left.
vec3 bricks(vec3 paint, vec2 uv, vec2 pixel)
{
    vec2 place = uv * vec2(8.0, 24.0);
    place.x += 0.5 * mod(floor(place.y), 2.0);
    vec2 inBrick = abs(fract(place) - 0.5);
    float mortar = max(smoothstep(0.43, 0.47, inBrick.x), smoothstep(0.36, 0.44, inBrick.y));
    float tint = 0.72 + 0.5 * random(floor(place));
    float near = clamp(1.8 - 34.0 * pixel.y, 0.0, 1.0);
    return paint * mix(1.0, tint, near) + vec3(0.1, 0.095, 0.085) * mix(0.25, mortar, near);
}

/// How much of the sky a pane mirrors above the roofs across the street. No two panes hang quite straight.
float mirroredSky(in Corner corner, vec2 id)
{
    vec3 ray = normalize(corner.position - CameraPosition);
    ray = reflect(ray, corner.normal) + vec3(0.0, 0.05, 0.08) * (random(id + 6.3) - 0.5);
    vec3 met = corner.objectPosition + ray * (StreetWidth / max(abs(ray.x), 0.05));
    float roof = 16.0 + 26.0 * random(vec2(floor(met.z * 0.05), 5.0));
    return smoothstep(roof - 0.6, roof + 0.6, met.y);
}

void look(in Corner corner, inout Looks looks)
{
    int kind = int(floor(corner.uv.y / 100.0));
    vec2 id = floor(corner.uv);
    vec2 f = corner.uv - id;
    vec2 pixel = fwidth(corner.uv);
    float near = clamp(1.5 - max(pixel.x, pixel.y) * 2.2, 0.0, 1.0);

    looks.color = corner.color.gba * corner.color.gba * 0.82;
    looks.occlusion = corner.color.r;
    looks.roughness = 0.85;

    if (kind == ROOF)
    {
        float course = fract(corner.uv.y * 3.0);
        looks.color *= mix(1.0, 0.72 + 0.4 * course, clamp(1.0 - pixel.y * 4.0, 0.0, 1.0)) * (0.85 + 0.3 * random(floor(corner.uv * vec2(4.0, 3.0))) * near);
        looks.roughness = 0.7;
    }
    else if (kind != BARE)
    {
        vec4 edges = PANES[kind];
        vec2 cover = smoothstep(edges.xy - pixel, edges.xy + pixel, f) * (1.0 - smoothstep(edges.zw - pixel, edges.zw + pixel, f));
        vec2 size = edges.zw - edges.xy;
        float pane = mix(size.x * size.y, cover.x * cover.y, near);
        vec2 inPane = clamp((f - edges.xy) / size, 0.0, 1.0);

        bool isBrick = kind == HOUSE && looks.color.r > 2.3 * looks.color.g;
        if (isBrick) looks.color = bricks(looks.color, corner.uv, pixel);
        // Joints between blocks of stone, or between slabs of concrete.
        if (kind == PIERS || kind == OFFICE)
        {
            float across = kind == PIERS ? f.y * 5.0 : f.x;
            float joint = smoothstep(0.06, 0.03, (0.5 - abs(fract(across) - 0.5)) * (kind == PIERS ? 1.0 : 2.5));
            looks.color *= 1.0 - 0.24 * joint * clamp(1.6 - pixel.y * 16.0, 0.0, 1.0);
        }

        // A bright frame with bars, a sill below, and a shade under the lintel.
        float wood = 0.04 * size.y;
        vec2 fromEdge = min(f - edges.xy, edges.zw - f) - wood;
        float rim = max(line(fromEdge.x, wood, pixel.x), line(fromEdge.y, wood, pixel.y));
        float bars = kind == OFFICE || kind == GLASS ? 0.0 : line(f.x - 0.5, 0.0275 * size.y, pixel.x);
        float frame = max(rim, bars) * near * pane * (kind == GLASS ? 0.0 : 1.0);
        float sill = near * step(edges.x - 0.04, f.x) * step(f.x, edges.z + 0.04) * line(f.y - edges.y + 0.03, 0.03, pixel.y);
        looks.color = mix(looks.color, looks.color * 0.5 + 0.3, sill * float(kind == HOUSE || kind == SHUTTERS));
        if (isBrick)
        {
            float lintel = step(abs(f.x - 0.5), 0.25) * step(edges.w, f.y) * step(f.y, edges.w + 0.07);
            looks.color = mix(looks.color, vec3(0.42, 0.38, 0.32), max(lintel, step(0.95, f.y)) * near);
        }
        if (kind == SHUTTERS)
        {
            float beside = line(abs(f.x - 0.5) - 0.255, 0.075, pixel.x) * line(f.y - 0.5, 0.3, pixel.y);
            float slats = 0.2 * sign(fract(f.y * 16.0) - 0.5) * clamp(1.6 - 32.0 * pixel.y, 0.0, 1.0);
            vec3 paint = mix(vec3(0.03, 0.13, 0.2), vec3(0.05, 0.16, 0.09), step(0.5, random(vec2(floor(id.x / 40.0), 3.0))));
            looks.color = mix(looks.color, paint * (0.95 + slats), beside * near);
        }
        float rail = 0.0;
        if (kind == BALCONY)
        {
            float bars = clamp((0.16 - abs(fract(f.x * 12.0) - 0.5)) / (pixel.x * 12.0) + 0.5, 0.0, 1.0);
            rail = near * step(abs(f.x - 0.5), 0.42) * step(f.y, 0.36) * max(bars, step(0.32, f.y));
        }

        // By day rooms are dark, but blinds and curtains are not.
        float blind = step(random(id + 2.2), 0.5) * step(1.0 - 0.75 * random(id + 8.4), inPane.y);
        vec3 inside = mix(vec3(0.035, 0.042, 0.05) + 0.05 * inPane.y, vec3(0.36, 0.34, 0.3) * (0.6 + 0.5 * random(id + 5.5)), blind * 0.7);
        float open = 1.0;
        if (kind == GLASS)
        {
            // A coloured panel hides the floor between two storeys.
            open = mix(0.75, smoothstep(0.25 - pixel.y, 0.25 + pixel.y, f.y), near);
            float sky = mirroredSky(corner, id);
            inside = mix(looks.color * 1.4, inside * 0.5, open) + mix(vec3(0.03, 0.035, 0.04), vec3(0.3, 0.42, 0.52), sky);
            looks.metal = 0.55 * pane * sky;
        }
        looks.color = mix(looks.color, mix(kind == GLASS ? inside : vec3(0.09, 0.095, 0.1), inside, near), pane);
        looks.roughness = mix(looks.roughness, 0.12, pane);

        // Whole storeys stay late at work, others go home.
        float storey = random(vec2(id.y, floor(id.x / 40.0)));
        float share = 0.36 * (storey > 0.8 ? 1.7 : storey < 0.25 ? 0.35 : 1.0);
        share *= smoothstep(0.1, 0.9, Night);
        float lit = mix(share, step(1.0 - share, random(id)), near);
        looks.glow += mix(vec3(0.55, 0.36, 0.2), room(id, inPane), near) * lit * pane * open * 2.0;

        looks.color = mix(looks.color, vec3(0.62, 0.6, 0.56), frame * float(kind == HOUSE || kind == SHUTTERS || kind == BALCONY));
        looks.glow *= (1.0 - frame * 0.85) * (1.0 - rail);
        looks.color = mix(looks.color, vec3(0.05), rail);
        looks.color *= 1.0 - 0.3 * near * smoothstep(0.93, 1.0, f.y);
    }

    looks.color = mix(looks.color, vec3(0.8, 0.84, 0.91), Snow * smoothstep(0.35, 0.6, corner.normal.y));
}
