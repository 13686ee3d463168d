// All that a car is made of besides its paint, glass and lamps. The green vertex color says which finish it is; the list
// is that of CarFinishes.cs. Cars of the traffic use it for their paint as well.
#define COATED
uniform vec4 Color = vec4(0.6, 0.6, 0.6, 1.0);

const int PAINT = 31;
const int GRILLE = 9;
const int HEADLAMP = 24;
const float SLAT = 0.03;

// Color and roughness.
const vec4 BASES[48] = vec4[48](
    vec4(0.028, 0.028, 0.029, 0.55), vec4(0.01, 0.01, 0.011, 0.3), vec4(0.006, 0.006, 0.006, 0.9), vec4(0.022, 0.022, 0.023, 0.8),
    vec4(0.6, 0.61, 0.63, 0.26), vec4(0.1, 0.1, 0.11, 0.35), vec4(0.42, 0.41, 0.4, 0.4), vec4(0.55, 0.06, 0.03, 0.4),
    vec4(0.2, 0.21, 0.23, 0.22), vec4(0.012, 0.012, 0.013, 0.5), vec4(0.75, 0.76, 0.78, 0.12), vec4(0.008, 0.008, 0.008, 0.95),
    vec4(0.006, 0.007, 0.008, 0.05), vec4(0.5, 0.55, 0.62, 0.05), vec4(0.5, 0.2, 0.02, 0.3), vec4(0.62, 0.62, 0.6, 0.4),
    vec4(0.042, 0.043, 0.046, 0.66), vec4(0.055, 0.047, 0.044, 0.52), vec4(0.55, 0.1, 0.04, 0.7), vec4(0.4, 0.37, 0.33, 0.9),
    vec4(0.7, 0.75, 0.8, 0.02), vec4(0.018, 0.018, 0.02, 0.25), vec4(0.12, 0.004, 0.004, 0.2), vec4(0.18, 0.14, 0.08, 0.9),
    vec4(0.34, 0.37, 0.41, 0.1), vec4(0.3, 0.003, 0.002, 0.15), vec4(0.3, 0.14, 0.055, 0.5), vec4(0.55, 0.48, 0.37, 0.55),
    vec4(0.25, 0.018, 0.015, 0.5), vec4(0.12, 0.125, 0.13, 0.95), vec4(0.075, 0.075, 0.08, 1.0), vec4(0.5, 0.5, 0.5, 0.42),
    vec4(0.5, 0.51, 0.53, 0.35), vec4(0.6, 0.26, 0.13, 0.3), vec4(0.13, 0.05, 0.02, 0.3), vec4(0.03, 0.06, 0.16, 0.5),
    vec4(0.62, 0.62, 0.6, 0.5), vec4(0.75, 0.4, 0.01, 0.5), vec4(0.02, 0.4, 0.48, 0.5), vec4(0.09, 0.1, 0.045, 0.95),
    vec4(0.2, 0.55, 0.7, 0.5), vec4(0.05, 0.05, 0.055, 0.8), vec4(0.2, 0.07, 0.03, 0.9), vec4(0.4, 0.28, 0.13, 0.95),
    vec4(1.0, 0.4, 0.04, 0.4), vec4(0.5, 0.5, 0.5, 0.5), vec4(0.5, 0.5, 0.5, 0.5), vec4(0.5, 0.5, 0.5, 0.5));

// Metal, clear coat, glow.
const vec3 NATURES[48] = vec3[48](
    vec3(0.0, 0.0, 0.0), vec3(0.0, 0.9, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(1.0, 0.0, 0.0), vec3(0.7, 0.2, 0.0), vec3(1.0, 0.0, 0.0), vec3(0.0, 0.7, 0.0),
    vec3(1.0, 0.0, 0.0), vec3(0.0, 0.5, 0.0), vec3(1.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(0.0, 1.3, 0.0), vec3(0.8, 1.0, 0.5), vec3(0.0, 0.8, 0.25), vec3(0.0, 0.3, 0.0),
    vec3(0.0, 0.0, 0.0), vec3(0.0, 0.1, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(1.0, 0.0, 0.0), vec3(0.0, 1.0, 0.0), vec3(0.0, 0.9, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(0.0, 0.0, 2.4), vec3(0.0, 0.6, 0.9), vec3(0.0, 0.1, 0.0), vec3(0.0, 0.05, 0.0),
    vec3(0.0, 0.1, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.35, 1.0, 0.0),
    vec3(1.0, 0.0, 0.0), vec3(1.0, 0.0, 0.0), vec3(0.0, 0.9, 0.0), vec3(0.0, 0.1, 0.0),
    vec3(0.0, 0.2, 0.0), vec3(0.0, 0.2, 0.0), vec3(0.0, 0.2, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(0.0, 0.0, 0.8), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0),
    vec3(0.0, 0.0, 1.6), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0), vec3(0.0, 0.0, 0.0));

void look(in Corner corner, inout Looks looks)
{
    int finish = clamp(int(corner.color.g * 255.0 + 0.5), 0, 47);
    vec4 base = BASES[finish];
    vec3 nature = NATURES[finish];
    looks.color = finish == PAINT ? Color.rgb : base.rgb;
    looks.roughness = base.a;
    looks.metal = nature.x;
    looks.coat = nature.y;
    looks.glow = base.rgb * nature.z;
    // By day only a sign of life, at night bright enough to dazzle.
    if (finish == HEADLAMP) looks.glow *= mix(0.35, 3.0, Night);
    looks.occlusion = corner.color.r;
    if (finish == GRILLE)
    {
        // Horizontal slats with light on their upper edges; from afar they melt into one dark face.
        float place = corner.objectPosition.y / SLAT;
        float blur = fwidth(place);
        float within = fract(place);
        float slat = smoothstep(0.0, 0.12 + blur, within) * smoothstep(0.62 + blur, 0.5, within);
        slat = mix(slat, 0.45, clamp(blur * 1.6, 0.0, 1.0));
        looks.color = mix(vec3(0.004), vec3(0.04), slat);
        looks.coat = 0.7 * slat;
        looks.occlusion *= 0.15 + 0.85 * slat;
        looks.normal = normalize(looks.normal + vec3(0.0, (within - 0.3) * 1.6 * slat * (1.0 - clamp(blur * 2.0, 0.0, 1.0)), 0.0));
    }
}
