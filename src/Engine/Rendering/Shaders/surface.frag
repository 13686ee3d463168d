in vec3 atPosition;
in vec3 atNormal;
in vec3 atObjectPosition;
in vec3 atObjectNormal;
in vec2 atTexture;
in vec4 atColor;
flat in float atVariation;

out vec4 result;

vec3 light(Looks looks, vec3 toEye)
{
    vec3 n = looks.normal;
    float facing = dot(n, SunDirection);
    float through = looks.throughLight;
    float direct = mix(max(facing, 0.0), max(facing * 0.62 + 0.38, 0.0), through);
    float against = max(-dot(toEye, SunDirection), 0.0);
    against *= against;
    direct += through * against * against * 0.9;
    vec3 received = SunLight * direct + ambient(n) * looks.occlusion;

    vec3 color = looks.color * (1.0 - looks.metal) * received;
#ifndef MATTE
    float facingEye = max(dot(n, toEye), 0.0);
    float edge = pow(1.0 - facingEye, 5.0);
    vec3 mirrored = reflect(-toEye, n);
    vec3 sky = mix(air(vec3(mirrored.x, abs(mirrored.y), mirrored.z)), ambient(mirrored), looks.roughness);
    sky = mix(sky, ambient(mirrored), smoothstep(0.05, -0.1, mirrored.y)) * looks.occlusion;
    float smooth_ = 1.0 - looks.roughness;
    vec3 base = mix(vec3(0.04), looks.color, looks.metal);
    color += sky * (base + (max(vec3(smooth_), base) - base) * edge);

    vec3 middle = normalize(toEye + SunDirection);
    float hit = max(dot(n, middle), 0.0);
    float spread = max(looks.roughness * looks.roughness, 0.002);
    float density = hit * hit * (spread * spread - 1.0) + 1.0;
    float shine = min(spread * spread / (PI * density * density), 40.0) * max(facing, 0.0);
    color += SunLight * shine * 0.25 * base;

    float coat = looks.coat * min(0.045 + 0.955 * edge, 0.5);
    color = color * (1.0 - coat) + air(mirrored) * coat * looks.occlusion;
    color += SunLight * looks.coat * pow(hit, 900.0) * 2.0 * max(facing, 0.0);
#endif
    return color + looks.glow;
}

/// Air between the eye and a point takes on the color of the horizon behind it.
vec3 fog(vec3 color, vec3 ray, float far)
{
    float rise = FogFalloff * ray.y;
    float thinning = abs(rise) > 1e-3 ? (1.0 - exp(-rise)) / rise : 1.0;
    float share = 1.0 - exp(-max(far - 14.0, 0.0) * FogDensity * thinning * exp(-FogFalloff * max(CameraPosition.y, 0.0)));
    share = max(share, smoothstep(FarStart, FarEnd, far));
    return mix(color, air(normalize(vec3(ray.x, 0.02 * far, ray.z))), share);
}

void main()
{
    Corner corner;
    corner.position = atPosition;
    corner.objectPosition = atObjectPosition;
    corner.normal = normalize(atNormal);
    corner.objectNormal = atObjectNormal;
    corner.uv = atTexture;
    corner.color = atColor;
    corner.variation = atVariation;
    vec3 ray = atPosition - CameraPosition;
    corner.distance = length(ray);
#ifdef TWOSIDED
    if (!gl_FrontFacing) corner.normal = -corner.normal;
#endif

    Looks looks = Looks(vec3(1.0), 0.8, 0.0, 0.0, corner.normal, vec3(0.0), 1.0, 1.0, 0.0);
    look(corner, looks);
#ifdef CUTOUT
    if (looks.alpha < 0.5) discard;
#endif

#ifdef UNLIT
    vec3 color = looks.color + looks.glow;
#else
    vec3 color = light(looks, -ray / corner.distance);
#endif
#ifndef NOFOG
    color = fog(color, ray, corner.distance);
#endif
    result = vec4(color, looks.alpha);
}
