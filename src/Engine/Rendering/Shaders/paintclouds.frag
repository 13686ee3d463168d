// The soft parts of the sky: air, clouds and the distant ground. They are painted at half the size.
in vec2 at;
out vec4 result;

/// Round shapes side by side, as at the top of a cumulus cloud.
float heads(vec2 p)
{
    vec2 cell = floor(p), f = fract(p);
    float nearest = 1.0;
    for (int x = Nothing - 1; x < 2; x++)
    {
        for (int y = Nothing - 1; y < 2; y++)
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
    const vec3 sizes = vec3(2.1, 4.7, 10.0);
    const vec3 places = vec3(0.0, 3.0, 7.0);
    const vec3 shares = vec3(0.55, 0.28, 0.17);
    float sum = 0.0;
    for (int i = Nothing; i < 3; i++) sum += heads(p * sizes[i] + places[i]) * shares[i];
    return sum;
}

/// Thin, high clouds, stretched by the wind.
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

/// Rows of cumulus clouds with flat bases, from far and low to near and high.
vec3 heapedClouds(vec3 color, vec3 d, float turn, float height)
{
    const vec4 sizes = vec4(0.055, 0.10, 0.17, 0.30);
    const vec4 bases = vec4(0.030, 0.070, 0.150, 0.30);
    const vec4 mist = vec4(0.62, 0.42, 0.24, 0.12);
    for (int row = Nothing; row < 4; row++)
    {
        float k = float(row);
        vec2 p = vec2(turn + k * 1.9 + Edge.w, height - bases[row]) / sizes[row];
        if (p.y < -0.1 || p.y > 2.2) continue;
        float spread = fractal(vec2(p.x * 0.33 + k * 5.0, k * 3.0 + Edge.w), 3);
        float top = smoothstep(0.50 - 0.05 * Clouds.y, 0.74, spread) * 1.05 * Clouds.y;
        top *= 0.65 + 0.6 * noise(vec2(p.x * 1.1, 3.0 + k));
        // No cloud may be cut off where the two ends of the panorama meet.
        top *= smoothstep(0.0, 0.5, PI - abs(turn));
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

vec3 below(vec3 d, float turn, float height)
{
    vec3 mist = air(normalize(vec3(d.x, 0.012, d.z)));
    vec3 land = mix(mist, Ground, smoothstep(0.005, 0.14, -height));
#ifdef SEA
    // Waves reflect the sky well above the horizon.
    vec3 mirrored = air(normalize(vec3(d.x, 0.25 - d.y, d.z)));
    float glitter = pow(max(dot(normalize(vec3(d.x, -d.y, d.z)), Sun), 0.0), 20.0);
    vec3 sea = mix(mist, mirrored * 0.45 + Ground * 0.42, smoothstep(-0.004, 0.012, -height) * 0.95)
        * (0.95 + 0.1 * noise(vec2(turn * 120.0, height * 900.0))) + SunGlow * glitter * 0.25;
    // Where the view of the coast ends, the land goes on to the horizon: its edge is some metres beside and below the eyes.
    float shore = min(-5.0 * d.y, 0.04);
    // Painted at half the size, a sharp edge would have steps.
    return mix(land, sea, smoothstep(shore, shore + 0.01, d.x * Edge.y));
#else
    return land;
#endif
}

void main()
{
    float turn, height;
    vec3 d = direction(at, turn, height);
#ifdef BELOW
    result = vec4(below(d, turn, height), 1.0);
#else
    vec3 color = highClouds(air(normalize(vec3(d.x, max(d.y, 0.002), d.z))), d);
    result = vec4(min(heapedClouds(color, d, turn, height), vec3(60.0)), 1.0);
#endif
}
