// Paints the whole sky as one picture: air, sun, stars, clouds, and the hills at the edge of the world.
in vec2 at;
out vec4 result;

uniform vec3 Zenith;
uniform vec3 MiddleSky;
uniform vec3 Horizon;
uniform vec3 HorizonAtSun;
uniform vec3 SunGlow;
uniform vec3 Sun;
uniform vec3 CloudLit;
uniform vec3 CloudDark;
uniform vec4 Clouds;      // least noise that makes a cloud, heaped clouds, stars, sun disc
uniform vec3 NearHills;
uniform vec3 FarHills;
uniform vec3 Ground;
uniform vec4 Edge;        // kind of skyline, side of the sea, lit windows, seed

float noise(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(random(cell), random(cell + vec2(1.0, 0.0)), f.x),
        mix(random(cell + vec2(0.0, 1.0)), random(cell + 1.0), f.x), f.y);
}

float fractal(vec2 p, int octaves)
{
    float strength = 0.5, sum = 0.0;
    for (int i = 0; i < octaves; i++)
    {
        sum += strength * noise(p);
        p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
        strength *= 0.5;
    }
    return sum;
}

/// Round heads side by side, as on top of a heaped cloud.
float heads(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    float nearest = 1.0;
    for (int x = -1; x < 2; x++)
    {
        for (int y = -1; y < 2; y++)
        {
            vec2 o = vec2(x, y);
            vec2 way = o + vec2(random(cell + o), random(cell + o + 17.3)) - f;
            nearest = min(nearest, dot(way, way));
        }
    }
    return 1.0 - sqrt(nearest);
}

float puff(vec2 p)
{
    p += 0.10 * vec2(noise(p * 3.0), noise(p * 3.0 + 9.0));
    return heads(p * 2.1) * 0.55 + heads(p * 4.7 + 3.0) * 0.28 + heads(p * 10.0 + 7.0) * 0.17;
}

vec3 air(vec3 d)
{
    float height = max(d.y, 0.0);
    float nearSun = max(dot(d, Sun), 0.0);
    float side = dot(normalize(d.xz + 1e-5), normalize(Sun.xz + 1e-5)) * 0.5 + 0.5;
    vec3 color = mix(Zenith, MiddleSky, exp(-2.6 * height));
    color = mix(color, mix(Horizon, HorizonAtSun, side * side * side), exp(-8.0 * height));
    return color + SunGlow * (0.18 * pow(nearSun, 5.0) + 0.35 * pow(nearSun, 32.0) + 0.9 * pow(nearSun, 300.0));
}

vec3 stars(vec3 d, float turn, float height)
{
    vec2 p = vec2(turn * cos(height), height) * 75.0;
    vec2 cell = floor(p);
    float chance = random(cell + 9.0);
    vec2 f = fract(p) - 0.5 - 0.6 * (vec2(random(cell + 1.0), random(cell + 2.0)) - 0.5);
    vec3 tint = mix(vec3(0.75, 0.85, 1.2), vec3(1.1, 0.9, 0.7), random(cell + 4.0));
    vec3 light = step(0.93, chance) * exp(-dot(f, f) * 220.0) * (0.12 + pow(max(chance - 0.93, 0.0) * 14.0, 4.0) * 2.2) * tint
        * smoothstep(0.03, 0.3, d.y);
    float band = dot(d, normalize(vec3(0.62, 0.45, -0.30))) * 3.2;
    float milky = exp(-band * band) * fractal(vec2(turn * 5.0, height * 6.0) + 3.0, 5);
    return light + vec3(0.030, 0.036, 0.060) * smoothstep(0.28, 0.75, milky) * smoothstep(0.02, 0.3, d.y);
}

/// Thin clouds far above, drawn out by the wind.
vec3 highClouds(vec3 color, vec3 d)
{
    vec2 p = d.xz / (d.y + 0.13) * 0.95 + vec2(3.1, 1.7) + Edge.w;
    float warp = fractal(p * 0.7 + 4.0, 4) * 1.1;
    float thick = fractal(p * vec2(1.0, 1.5) + warp, 6);
    float cover = smoothstep(Clouds.x, Clouds.x + 0.30, thick);
    vec2 towardsSun = normalize(Sun.xz + 1e-4) * 0.22;
    float thickThere = fractal((p + towardsSun) * vec2(1.0, 1.5) + warp, 5);
    vec3 cloud = mix(CloudDark, CloudLit, clamp(0.55 + (thick - thickThere) * 3.2, 0.0, 1.0));
    cloud += CloudLit * pow(max(dot(d, Sun), 0.0), 12.0) * 0.9 * (1.0 - cover * 0.7);
    float clear = 1.0 - exp(-d.y * 11.0);
    return mix(color, mix(air(d), cloud, 0.35 + 0.65 * clear), cover * 0.9 * smoothstep(0.0, 0.10, d.y));
}

/// Rows of heaped clouds with flat bases, from far and low to near and high.
vec3 heapedClouds(vec3 color, vec3 d, float turn, float height)
{
    const vec4 sizes = vec4(0.055, 0.10, 0.17, 0.30);
    const vec4 bases = vec4(0.030, 0.070, 0.150, 0.30);
    const vec4 mist = vec4(0.62, 0.42, 0.24, 0.12);
    for (int row = 0; row < 4; row++)
    {
        float k = float(row);
        vec2 p = vec2(turn + k * 1.9 + Edge.w, height - bases[row]) / sizes[row];
        if (p.y < -0.1 || p.y > 2.2) continue;
        float spread = fractal(vec2(p.x * 0.33 + k * 5.0, k * 3.0 + Edge.w), 3);
        float top = smoothstep(0.50 - 0.05 * Clouds.y, 0.74, spread) * 1.05 * Clouds.y;
        top *= 0.65 + 0.6 * noise(vec2(p.x * 1.1, 3.0 + k));
        if (top < 0.03) continue;
        float shape = puff(vec2(p.x, p.y * 1.15));
        float inside = top - p.y + (shape - 0.55) * 0.62 * min(top * 2.0, 1.0);
        float cover = smoothstep(0.0, 0.10, inside)
            * smoothstep(-0.03, 0.07 + 0.08 * noise(vec2(p.x * 5.0, 1.0)), p.y + (shape - 0.5) * 0.10);
        if (cover <= 0.0) continue;
        float sunSide = clamp((atan(Sun.x, Sun.z) - turn) * 1.4, -1.0, 1.0);
        float shapeThere = puff(vec2(p.x + sunSide * 0.16, p.y * 1.15 + 0.15));
        float lit = 0.30 + 0.55 * smoothstep(0.0, 0.9, p.y) + (shape - shapeThere) * 1.5 + 0.12 * (1.0 - smoothstep(0.0, 0.5, inside));
        vec3 cloud = mix(CloudDark * 1.2, CloudLit * 1.12, clamp(lit, 0.0, 1.0));
        cloud += CloudLit * pow(max(dot(d, Sun), 0.0), 10.0) * (1.0 - smoothstep(0.0, 0.35, inside)) * 1.3;
        color = mix(color, mix(cloud, air(d), mist[row]), cover * 0.97);
    }
    return color;
}

/// Height (x) and shade (y) of one of three rows of hills, mesas or towers.
vec2 skylineRow(int row, float turn, float height)
{
    float k = float(row);
    if (Edge.x < 1.5)
    {
        float rise = fractal(vec2(turn * (2.2 + k * 1.7) + k * 9.1 + 20.0 + Edge.w, k), 6);
        float top = (0.135 - 0.042 * k) * (rise * 1.7 - 0.35) + 0.006;
        if (row > 0) top += 0.0022 * noise(vec2(turn * (260.0 + k * 160.0), k));
        if (row == 2) top = max(top, 0.012 + 0.006 * noise(vec2(turn * 40.0, 1.0)) + 0.004 * noise(vec2(turn * 170.0, 3.0)));
        return vec2(top, 0.7 + 0.6 * fractal(vec2(turn * 60.0 * (1.0 + k), height * 180.0 * (1.0 + k)), 4));
    }
    if (Edge.x < 2.5)
    {
        float rise = fractal(vec2(turn * (3.1 + k * 1.6) + k * 5.3 + 40.0 + Edge.w, k * 3.0), 5);
        float mesa = smoothstep(0.47, 0.515, rise) * 0.6 + smoothstep(0.56, 0.585, rise) * 0.4;
        float full = 0.115 - 0.03 * k;
        float layer = height / full;
        float shade = 0.80 + 0.34 * noise(vec2(turn * 3.0, layer * 13.0 + rise * 3.0)) * (0.5 + noise(vec2(2.0, layer * 31.0)))
            - 0.22 * fractal(vec2(turn * 85.0, layer * 3.0), 3) + 0.12 * noise(vec2(turn * 30.0, layer * 4.0));
        return vec2(full * mesa + 0.012 + 0.020 * rise * (1.0 - mesa), shade * mix(1.12, 0.86, smoothstep(0.75, 0.2, layer)));
    }
    float width = 36.0 + k * 17.0;
    float tower = floor(turn * width), within = fract(turn * width);
    float size = random(vec2(tower, k * 7.0 + 2.0));
    float top = (0.05 + 0.15 * size * size * (1.0 - 0.2 * k)) * step(0.06, within);
    if (size > 0.8 && within > 0.3 && within < 0.7) top += 0.02;
    vec2 windows = vec2(turn * width * 9.0, height * 420.0);
    vec2 pane = fract(windows);
    float lit = step(1.0 - Edge.z * 0.30, random(floor(windows) + tower)) * step(0.25, pane.x) * step(0.3, pane.y);
    return vec2(top, 0.9 + Edge.z * 11.0 * lit * (0.3 + random(floor(windows) * 1.3)));
}

vec3 skyline(vec3 color, vec3 d, float turn, float height)
{
    vec3 mist = air(normalize(vec3(d.x, 0.012, d.z)));
    float landOnly = Edge.y != 0.0 ? smoothstep(0.02, 0.45, -d.x * Edge.y) : 1.0;
    for (int row = 0; row < 3; row++)
    {
        float k = float(row) * 0.5;
        vec2 hill = skylineRow(row, turn, height);
        hill.x *= landOnly;
        if (height >= hill.x || height <= -0.03) continue;
        vec3 own = mix(FarHills, NearHills, k) * hill.y;
        float misty = mix(0.5, 0.2, k);
        misty = mix(misty, 1.0, exp(-max(height, 0.0) * mix(26.0, 60.0, k)) * 0.6);
        color = mix(own, mist, misty);
    }
    return color;
}

vec3 below(vec3 d, float turn, float height)
{
    vec3 mist = air(normalize(vec3(d.x, 0.012, d.z)));
    if (d.x * Edge.y <= 0.0) return mix(mist, Ground, smoothstep(0.005, 0.14, -height));
    vec3 mirrored = air(normalize(vec3(d.x, 0.02 - d.y, d.z)));
    float glitter = pow(max(dot(normalize(vec3(d.x, -d.y, d.z)), Sun), 0.0), 20.0);
    return mix(mist, mirrored * 0.62 + Ground * 0.1, smoothstep(0.0, 0.015, -height))
        * (0.95 + 0.1 * noise(vec2(turn * 120.0, height * 900.0))) + SunGlow * glitter * 0.25;
}

void main()
{
    float turn = (at.x - 0.5) * 2.0 * PI;
    float row = (at.y - 0.5) * 2.0;
    float height = sign(row) * row * row * PI * 0.5;
    vec3 d = vec3(sin(turn) * cos(height), sin(height), cos(turn) * cos(height));
#ifdef BELOW
    vec3 color = below(d, turn, height);
#else
    vec3 color = air(normalize(vec3(d.x, max(d.y, 0.002), d.z)));
    if (Clouds.z > 0.0) color += Clouds.z * stars(d, turn, height);
    color += SunGlow * Clouds.w * smoothstep(0.99985, 0.99993, dot(d, Sun));
    color = highClouds(color, d);
    if (Clouds.y > 0.0) color = heapedClouds(color, d, turn, height);
#endif
    if (Edge.x > 0.5 && abs(height) < 0.4) color = skyline(color, d, turn, height);
    result = vec4(min(color, vec3(60.0)), 1.0);
}
