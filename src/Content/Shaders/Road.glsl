// Asphalt with all that years of traffic did to it, and the marks painted on it. Built on a stage's own coordinates, which
// repeat every 1000 m, so that neither a moved stage nor a shifted world shows. The corner's color holds openness to the
// sky, and less green the more light tunnel lamps throw.
#define FLOOR
uniform sampler2D AsphaltMap;
// Width of a lane, half the width of all, where the line between the directions runs, and whether there is one.
uniform vec4 Lanes = vec4(3.0, 6.0, 0.0, 0.0);
uniform vec3 MiddleColor = vec3(0.62, 0.36, 0.05);
// What gathers at the edges: dust, sand, fallen leaves.
uniform vec3 DustColor = vec3(0.23, 0.2, 0.155);
uniform float Dust = 0.35;
#ifdef HAS_FallenLeaves
uniform float FallenLeaves;
#else
const float FallenLeaves = 0.0;
#endif
uniform float Age = 1.0;

const float DashPeriod = 12.5;
const float DashLength = 5.0;

// A painted line of some width, as soft as a pixel is wide.
float stripe(float away, float halfWidth, float pixel)
{
    return (1.0 - smoothstep(halfWidth - pixel * 0.5, halfWidth + pixel * 0.5 + 0.004, away)) * min(1.0, halfWidth * 2.0 / max(pixel, 0.001) + 0.35);
}

void look(in Corner corner, inout Looks looks)
{
    float x = corner.objectPosition.x;
    float z = corner.objectPosition.z + 500.0;
    vec2 pixel = vec2(fwidth(x), fwidth(z));
    float near = clamp(1.25 - pixel.y * 3.0, 0.0, 1.0);

    vec4 wide = texture(NoiseMap, vec2(x * 0.045, z * 0.018));
    vec4 middle = texture(NoiseMap, vec2(x * 0.23, z * 0.17));
    vec4 stones = texture(AsphaltMap, vec2(x, z));
    // At speed the eye draws the stones out into streaks. They are a picture of their own: stretched by the speed, one would swim.
    float streak = texture(AsphaltMap, vec2(x * 0.5, z * 0.03)).r;
    float rush = 0.85 * smoothstep(16.0, 50.0, CameraSpeed);
    stones = mix(stones, vec4(0.45 + (streak - 0.45) * 1.25, mix(stones.gba, vec3(0.5), 0.7)), rush);

    // Wheels polish two tracks in each lane; engines drip between them.
    float inLane = fract((x + Lanes.y) / Lanes.x) * Lanes.x - Lanes.x * 0.5;
    float fromTrack = (abs(inLane) - 0.78) / 0.3;
    float tracks = exp(-fromTrack * fromTrack);
    float oil = exp(-inLane * inLane / 0.1);
    float base = 0.112 + 0.06 * (wide.g - 0.5) + 0.03 * (middle.g - 0.5);
    base *= 1.0 - Age * (0.3 * tracks * (0.8 + 0.4 * wide.b) + 0.2 * oil * (0.6 + 0.4 * wide.g));
    looks.roughness = 0.72 - 0.14 * tracks;

    // Where the road was opened lies asphalt of another age: mostly a short trench, rarely the whole lane.
    float opened = random(vec2(floor((x + Lanes.y) / Lanes.x), floor(z / 25.0)) + 3.1);
    if (opened < 0.16 * Age)
    {
        vec3 chance = fract(opened * vec3(91.0, 370.0, 1530.0));
        vec2 size = chance.x < 0.3 ? vec2(Lanes.x - 0.3, 8.0 + 12.0 * chance.y) : vec2(0.7 + 1.2 * chance.y, 1.2 + 4.0 * chance.z);
        vec2 place = vec2(0.0, 12.5) + (chance.zy - 0.5) * (vec2(Lanes.x - 0.2, 24.5) - size);
        vec2 inside = size * 0.5 - abs(vec2(inLane, mod(z, 25.0)) - place);
        float edge = min(inside.x, inside.y) + 0.04 * (middle.b - 0.5);
        base *= 1.0 + (fract(opened * 37.0) > 0.4 ? -0.24 : 0.13) * smoothstep(-pixel.x, pixel.x, edge);
        // Only parts of the seam were sealed with tar, or have kept it.
        base *= 1.0 - 0.4 * smoothstep(0.02 + pixel.x, 0.005, abs(edge)) * near * smoothstep(0.4, 0.6, middle.g);
    }

    // The joint between two lanes opens with the years and is sealed in a wavering line.
    float joint = abs(inLane - Lanes.x * 0.5 + 0.2 + 0.16 * (middle.b - 0.5));
    float sealed = smoothstep(0.026 + pixel.x, 0.012, joint) * smoothstep(0.5, 0.56, wide.b);
    // Only some of the net shows, and elsewhere others: whole, it would be seen to repeat from lane to lane.
    float open = abs(fract(x * 0.31 + z * 0.097) - 0.5) + abs(fract(z * 0.123 - x * 0.21) - 0.5);
    float crack = smoothstep(0.86, 0.97, middle.a) * smoothstep(0.52, 0.62, wide.g) * smoothstep(0.5, 0.66, open) * (0.35 + 0.5 * tracks);
    base *= 1.0 - 0.55 * Age * near * max(sealed, crack);
    looks.roughness -= 0.25 * sealed * near;

    // Single stones show only near the eye; from afar they are one grey.
    base *= mix(1.0, 0.62 + 0.88 * stones.r, near);
    looks.color = vec3(base) * vec3(1.02, 1.0, 0.97);
    float edgeDust = smoothstep(Lanes.y - 0.9, Lanes.y + 0.5, abs(x) + (middle.g - 0.5) * 1.4);
    looks.color = mix(looks.color, DustColor * (0.6 + 0.5 * stones.r), edgeDust * Dust);

    // Paint, worn by tyres down to the stones' tops.
    float line = stripe(abs(abs(x) - Lanes.y + 0.1), 0.07, pixel.x);
    float onDash = mod(z, DashPeriod);
    float dash = smoothstep(-pixel.y * 0.5 - 0.02, pixel.y * 0.5, onDash) * (1.0 - smoothstep(DashLength - pixel.y * 0.5, DashLength + pixel.y * 0.5 + 0.02, onDash));
    dash = mix(dash, DashLength / DashPeriod, clamp(pixel.y / 6.0 - 0.2, 0.0, 1.0));
    float fromBorder = Lanes.x * 0.5 - abs(inLane);
    float isInner = step(abs(x), Lanes.y - Lanes.x * 0.5) * (1.0 - Lanes.w * step(abs(x - Lanes.z), Lanes.x * 0.5));
    line = max(line, dash * isInner * stripe(fromBorder, 0.06, pixel.x));
    float double_ = Lanes.w * stripe(abs(abs(x - Lanes.z) - 0.13), 0.055, pixel.x);
    float worn = smoothstep(0.2, 0.5, middle.g * 0.55 + wide.b * 0.35 + 0.1 * (1.0 - near) + (stones.a - 0.4) * 0.5 * near);
    worn = 0.12 + 0.88 * mix(1.0, worn, Age);
    vec3 paint = mix(vec3(0.62, 0.62, 0.59), MiddleColor, step(line, double_)) * (0.75 + 0.35 * stones.r);
    float painted = max(line, double_) * worn;
    looks.color = mix(looks.color, paint, painted * 0.93);
    looks.roughness = mix(looks.roughness, 0.5, painted);

    vec2 lean = (stones.gb - 0.5) * 0.9 * near;
    if (Wetness > 0.0)
    {
        // Water stands in the tracks first, and fills the gaps between the stones.
        float puddle = smoothstep(0.44, 0.62, wide.g * 0.62 + wide.b * 0.28 + 0.14 * tracks + middle.b * 0.1) * Wetness;
        looks.color = mix(looks.color, looks.color * looks.color * 4.0 + looks.color * 0.28, Wetness * 0.8);
        looks.roughness = mix(looks.roughness, mix(0.3, 0.04, puddle), Wetness);
        lean *= 1.0 - 0.92 * puddle;
    }

    // Leaves lie on the water, which brightens what is as light as paint, and are darker when wet.
    if (FallenLeaves > 0.0)
    {
        vec4 heap = texture(NoiseMap, vec2(x * 0.9, z * 0.9));
        float leaf = step(0.86 - 0.5 * edgeDust * FallenLeaves, heap.r * 0.5 + heap.g * 0.55) * edgeDust * 0.9;
        vec3 leaves = mix(vec3(0.42, 0.13, 0.02), vec3(0.5, 0.3, 0.04), heap.b) * (1.0 - 0.4 * Wetness);
        looks.color = mix(looks.color, leaves, leaf);
        looks.roughness = mix(looks.roughness, 0.72 - 0.3 * Wetness, leaf);
    }

    if (Snow > 0.0)
    {
        // Tyres keep their tracks clear. Grey slush lies thin between them, and white snow at the edges.
        vec4 drift = texture(NoiseMap, vec2(x * 0.31, z * 0.11));
        float between = smoothstep(Lanes.x * 0.3, Lanes.x * 0.5, abs(inLane));
        float side = smoothstep(Lanes.y - 0.9, Lanes.y + 0.5, abs(x));
        float depth = drift.g * 0.45 + middle.g * 0.3 + 0.16 * between + 0.5 * side - 0.25 * tracks + 0.12 * (stones.r - 0.5);
        float slush = smoothstep(0.36, 0.72, depth) * 0.5;
        // None falls into a tunnel.
        float lies = max(slush, smoothstep(0.66, 0.86, depth)) * Snow * corner.color.g;
        looks.color = mix(looks.color, mix(vec3(0.4, 0.43, 0.48), vec3(0.74, 0.78, 0.85), smoothstep(0.6, 0.9, depth)) * (0.8 + 0.3 * stones.r), lies * 0.95);
        looks.roughness = mix(looks.roughness, 0.85, lies);
    }

    looks.normal = normalize(vec3(lean.x, 1.0, lean.y));
    looks.occlusion = corner.color.r;
    // Lamps hang every 10 m where the road runs under a roof.
    looks.glow = looks.color * vec3(2.6, 2.0, 1.35) * (1.0 - corner.color.g) * (0.75 + 0.25 * cos((z - 3.0) * 0.628318));
}
