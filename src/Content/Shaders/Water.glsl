// Rivers, harbours and the sea: what they mirror, broken by waves. The corner's color holds openness to the sky and how
// near the shore is, where foam gathers.
#ifdef OPENSEA
#define NOFOG
#endif
uniform vec3 DeepColor = vec3(0.012, 0.05, 0.055);
uniform vec3 ShoreColor = vec3(0.03, 0.16, 0.16);
uniform float Waves = 1.0;

void look(in Corner corner, inout Looks looks)
{
    vec2 place = corner.objectPosition.xz;
    float calm = 1.0 / (1.0 + corner.distance * 0.014);
    vec2 small = texture(NoiseMap, place * vec2(0.091, 0.17) - Time * vec2(0.02, 0.011)).gb - 0.5;
    vec2 large = texture(NoiseMap, place * vec2(0.021, 0.05) + Time * vec2(0.01, 0.004)).gb - 0.5;
    looks.normal = normalize(vec3((small.x + large.x) * 0.34 * calm * Waves, 1.0, (small.y + large.y) * 0.5 * calm * Waves));
    looks.color = mix(DeepColor, ShoreColor, corner.color.g);
    float foam = smoothstep(0.7, 0.92, large.x + 0.5 + small.y * 0.9 + corner.color.g * 0.24 - 0.12) * corner.color.g * 0.8;
    looks.color = mix(looks.color, vec3(0.75), foam);
    looks.roughness = mix(0.06, 0.7, foam);
#ifdef OPENSEA
    // Far waves mirror the sky from their flat side.
    vec3 ray = corner.position - CameraPosition;
    looks.glow = reflection(normalize(vec3(ray.x, abs(ray.y) + 0.02 * corner.distance, ray.z)), 1.0) * 0.16 * smoothstep(30.0, 150.0, corner.distance);
    // The sky's own picture holds the sea as far as the horizon, and shows through more and more.
    looks.alpha = 1.0 - smoothstep(0.2, 0.66, corner.distance / FarEnd);
    looks.occlusion = looks.alpha;
#endif
}
