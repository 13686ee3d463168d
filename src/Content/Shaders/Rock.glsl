// Layered rock: bands of two colors, thin dark seams, and facets broken by noise.
#define MATTE
uniform vec3 FirstColor = vec3(0.48, 0.165, 0.065);
uniform vec3 SecondColor = vec3(0.56, 0.28, 0.14);

void look(in Corner corner, inout Looks looks)
{
    vec2 across = vec2(corner.position.x + corner.objectPosition.z * 0.83, corner.position.y);
    vec4 wide = texture(NoiseMap, across * vec2(0.009, 0.031));
    vec4 middle = texture(NoiseMap, across * vec2(0.047, 0.21));
    vec4 fine = texture(NoiseMap, across * vec2(0.33, 0.41));
    float level = corner.position.y * 0.16 + wide.b * 0.9 + corner.variation;
    float band = fract(level);
    band = smoothstep(0.0, 0.12, band) * (1.0 - smoothstep(0.5, 0.62, band));
    float runs = texture(NoiseMap, vec2(across.x * 0.21, across.y * 0.017)).g;
    float seam = smoothstep(0.3, 0.5, abs(fract(level * 3.7 + middle.g * 0.4) - 0.5));
    looks.color = mix(FirstColor, SecondColor, band * 0.8 + 0.2 * middle.g) * (0.72 + 0.2 * middle.g + 0.22 * fine.g) * (1.0 - 0.3 * seam);
    // Water leaves dark runs on some cliffs only; everywhere, they would form a plaid with the bands.
    looks.color *= mix(1.0, 0.68 + 0.62 * smoothstep(0.25, 0.7, runs), smoothstep(0.4, 0.6, wide.g));
    looks.normal = normalize(corner.normal + vec3(fine.r - 0.5, (middle.g - 0.5) * 0.8 + (seam - 0.3) * 0.5, fine.b - 0.5) * mix(0.5, 0.1, smoothstep(30.0, 120.0, corner.distance)));
    looks.occlusion = corner.color.r;
    looks.color = mix(looks.color, vec3(0.8, 0.84, 0.91), Snow * smoothstep(0.45, 0.7, looks.normal.y));
    looks.color *= mix(1.0, 0.65, Wetness);
    // Sand and rock in the sun light what lies in the shade.
    looks.glow = looks.color * SunLight * 0.05;
}
