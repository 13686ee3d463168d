// Meadows, fields, sand and pavement. The corner's color holds openness to the sky, how bare the soil is, how far fields
// are tilled, and a number that makes each stage's fields its own.
#define MATTE
uniform vec3 FirstColor = vec3(0.085, 0.135, 0.032);
uniform vec3 SecondColor = vec3(0.17, 0.19, 0.062);
uniform vec3 ThirdColor = vec3(0.22, 0.19, 0.085);
uniform vec3 BareColor = vec3(0.23, 0.2, 0.155);
uniform vec3 FirstField = vec3(0.42, 0.33, 0.045);
uniform vec3 SecondField = vec3(0.1, 0.17, 0.03);
uniform vec3 ThirdField = vec3(0.2, 0.13, 0.075);

void look(in Corner corner, inout Looks looks)
{
    vec2 place = corner.objectPosition.xz + vec2(0.0, 500.0);
    vec4 wide = texture(NoiseMap, place * 0.011);
    vec4 middle = texture(NoiseMap, place * 0.093);
    vec4 fine = texture(NoiseMap, place * 0.71);
    vec3 color = mix(FirstColor, SecondColor, smoothstep(0.35, 0.65, wide.g * 0.6 + middle.b * 0.4));
    color = mix(color, ThirdColor, smoothstep(0.55, 0.75, middle.g * 0.7 + wide.b * 0.3) * 0.7);

    if (corner.color.b > 0.0)
    {
        vec2 size = vec2(52.0, 1000.0 / 14.0);
        vec2 cell = floor(place / size + vec2(0.0, step(0.0, place.x) * 0.37));
        float kind = random(cell + floor(corner.color.a * 255.0 + 0.5) * 1.7);
        vec3 crop = kind < 0.25 ? FirstField : kind < 0.6 ? SecondField : kind < 0.75 ? ThirdField : color;
        float across = fract(kind * 7.0) > 0.5 ? place.x : place.y;
        float rows = 0.5 + 0.5 * sin(across * 6.2831 / 2.5);
        float blur = max(clamp(fwidth(across) * 1.9 - 0.15, 0.0, 1.0), smoothstep(30.0, 85.0, corner.distance));
        crop *= mix(0.78 + 0.3 * rows, 0.93, blur);
        color = mix(color, crop, corner.color.b * step(kind, 0.75));
    }

    float bare = smoothstep(0.3, 0.7, corner.color.g + (middle.g - 0.5) * 0.5);
    color = mix(color, BareColor, bare);
    color = mix(color, BareColor * 0.9, smoothstep(0.86, 0.68, corner.normal.y) * 0.7);
    // Two grains of different size, or the smaller one would show how it repeats.
    vec4 coarse = texture(NoiseMap, place * 0.237);
    color *= 0.6 + 0.26 * fine.g + 0.2 * fine.r + 0.36 * coarse.g;

    float lies = Snow * smoothstep(0.25, 0.5, wide.g * 0.5 + middle.g * 0.5 + 0.2);
    color = mix(color, vec3(0.8, 0.84, 0.91) * (0.9 + 0.1 * fine.g), lies);
    looks.color = color * mix(1.0, 0.62, Wetness);
    // Grass and crumbs of soil stand upright, so that a low sun lights them much more than a flat road.
    vec3 upright = SunDirection * (0.4 * (1.0 - 0.6 * bare) * (1.0 - lies));
    looks.normal = normalize(corner.normal + vec3(fine.r - 0.5, 0.0, fine.g - 0.5) * 0.4 + upright);
    looks.occlusion = corner.color.r;
}
