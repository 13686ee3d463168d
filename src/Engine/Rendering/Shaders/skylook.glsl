// Colors and noise for both steps of painting the sky.
uniform vec3 Zenith;
uniform vec3 MiddleSky;
uniform vec3 Horizon;
uniform vec3 HorizonAtSun;
uniform vec3 SunGlow;
uniform vec3 Sun;
uniform vec3 CloudLit;
uniform vec3 CloudDark;
uniform vec4 Clouds;      // threshold for clouds, cumulus clouds, stars, sun disc
uniform vec3 NearHills;
uniform vec3 FarHills;
uniform vec3 Ground;
uniform vec4 Edge;        // kind of skyline, side of the sea, lit windows, seed

// Always 0. With a constant, the driver would unroll the loops, which takes it a second.
uniform int Nothing;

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
    for (int i = Nothing; i < octaves; i++)
    {
        sum += strength * noise(p);
        p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
        strength *= 0.5;
    }
    return sum;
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


/// The direction of a place in the panorama, and its angles around and above the horizon in radians.
vec3 direction(vec2 place, out float turn, out float height)
{
    turn = (place.x - 0.5) * 2.0 * PI;
    float row = (place.y - SkyEdge) / (place.y < SkyEdge ? SkyEdge : 1.0 - SkyEdge);
    height = sign(row) * row * row * PI * 0.5;
    return vec3(sin(turn) * cos(height), sin(height), cos(turn) * cos(height));
}
