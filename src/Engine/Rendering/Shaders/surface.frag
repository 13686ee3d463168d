in vec3 atPosition;
in vec3 atNormal;
in vec3 atObjectPosition;
in vec3 atObjectNormal;
in vec2 atTexture;
in vec4 atColor;
in vec3 atAmbient;
flat in vec4 atTint;

out vec4 result;

#if defined(PLAIN) && !defined(COATED)
#define MATTE
#endif

#ifdef SUNSHADOW
uniform sampler2DShadow ShadowMap;

/// Share of the sun that reaches a point, 0 to 1.
float sunShare(vec3 position, vec3 normal, float throughLight)
{
    // Leaves look up their shadow nearer to the sun, or their own crown would draw hard lines on them.
    vec3 lifted = position + mix(normal * 0.06, SunDirection * 5.0, throughLight);
    vec3 at = (ShadowProjection * vec4(lifted, 1.0)).xyz * 0.5 + 0.5;
    vec2 rim = abs(at.xy - 0.5);
    float fade = smoothstep(0.42, 0.5, max(rim.x, rim.y));
#if SUNSHADOW == 1
    float share = texture(ShadowMap, at);
#else
    vec2 texel = vec2(0.75 / 2048.0, 0.75 / 1024.0);
    float share = 0.25 * (texture(ShadowMap, at + vec3(-texel.x, -texel.y * 0.4, 0.0))
        + texture(ShadowMap, at + vec3(texel.x * 0.4, -texel.y, 0.0))
        + texture(ShadowMap, at + vec3(texel.x, texel.y * 0.4, 0.0))
        + texture(ShadowMap, at + vec3(-texel.x * 0.4, texel.y, 0.0)));
#endif
    return mix(share, 0.8, fade);
}
#endif

#ifdef FLOORMIRROR
uniform sampler2D FloorMirror;
uniform sampler2D BlurredFloorMirror;
#endif

#ifdef LAMPS
/// Two rows of street lamps, each lamp a soft pool of light; only the nearest two of a row matter.
vec3 lampLight(vec3 position, vec3 normal)
{
    float past = mod(position.z, LampRows.x);
    vec4 away = vec4(past, LampRows.x - past, position.x - LampRows.y, position.x - LampRows.z);
    vec4 pool = exp(-away * away * vec4(0.0058, 0.0058, 0.0085, 0.0085));
    float sides = pool.z * mod(LampRows.w, 2.0) + pool.w * floor(LampRows.w * 0.5);
    return LampLight * ((pool.x + pool.y) * sides * (0.45 + 0.55 * normal.y)
        * smoothstep(LampHeight + 1.0, LampHeight - 2.0, position.y));
}
#endif

#ifdef LIGHTS
vec3 nearLights(vec3 position, vec3 normal)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < int(LightCount); i++)
    {
        vec3 way = LightPlaces[i].xyz - position;
        float far = length(way);
        way /= far;
        float left = max(1.0 - far * LightPlaces[i].w, 0.0);
        float beam = LightColors[i].a;
        // A beam keeps its strength over a distance; a bulb loses it with the square.
        float strength = left * left * mix(1.0 / (1.0 + far * far), smoothstep(beam, 1.0, -dot(way, LightBeams[i].xyz)), step(-1.5, beam));
        sum += LightColors[i].rgb * strength * max(dot(normal, way) * 0.75 + 0.25, 0.0);
    }
    return sum;
}
#endif

/// Air between the eye and a point takes on the color of the horizon behind it.
float fogShare(vec3 ray, float far)
{
    float rise = FogFalloff * ray.y;
    float thinning = abs(rise) > 1e-3 ? (1.0 - exp(-rise)) / rise : 1.0;
    float share = 1.0 - exp(-max(far - 14.0, 0.0) * FogDensity * thinning);
    return max(share, smoothstep(FarStart, FarEnd, far));
}

vec3 haze(float far)
{
    float ownPlace = smoothstep(mix(FarStart, FarEnd, 0.6), FarEnd, far);
    vec2 at = gl_FragCoord.xy * PixelSize;
    return textureLod(HazeMap, vec2(at.x, mix(HorizonRow, at.y, ownPlace)), 0.0).rgb;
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
    corner.tint = atTint.rgb;
    corner.variation = atTint.a;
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

#ifdef SHADOW
    result = vec4(1.0);
#else
    vec3 color;
    vec3 gloss = vec3(0.0);
#ifdef UNLIT
    color = looks.color + looks.glow;
#else
    vec3 toEye = -ray / corner.distance;
    vec3 n = looks.normal;
    float facing = dot(n, SunDirection);
#ifdef SUNSHADOW
    float sun = sunShare(corner.position, corner.normal, looks.throughLight);
#else
    float sun = 1.0;
#endif
    float against = max(-dot(toEye, SunDirection), 0.0);
    against *= against;
    float direct = mix(max(facing, 0.0), max(facing * 0.62 + 0.38, 0.0) + against * against * 0.9, looks.throughLight);
    vec3 received = SunLight * (direct * sun) + atAmbient * looks.occlusion;
#ifdef LAMPS
    received += lampLight(corner.position, n);
#endif
#ifdef LIGHTS
    received += nearLights(corner.position, n);
#endif
    color = looks.color * received;

#ifndef MATTE
    float edge = 1.0 - max(dot(n, toEye), 0.0);
    edge = edge * edge * edge * edge * edge;
    vec3 mirrored = reflect(-toEye, n);
    vec3 base = mix(vec3(0.04), looks.color, looks.metal);
    color *= 1.0 - looks.metal;
    float hit = max(dot(n, normalize(toEye + SunDirection)), 0.0);
    float lit = sun * max(min(facing * 4.0, 1.0), 0.0);
#ifndef _GLOSSYREFLECTIONS_OFF
    vec3 around = reflection(mirrored, 1.0 + looks.roughness * 5.0) * looks.occlusion;
#ifdef FLOORMIRROR
    // A flat floor shows the mirrored scene, drawn out where it is rough.
    vec2 place = gl_FragCoord.xy * PixelSize + n.xz * vec2(0.06, 0.25);
    around = mix(texture(FloorMirror, place).rgb, texture(BlurredFloorMirror, place).rgb, smoothstep(0.03, 0.3, looks.roughness));
#endif
    gloss += around * (base + (max(vec3(1.0 - looks.roughness), base) - base) * edge);
#endif
#ifndef _SPECULARHIGHLIGHTS_OFF
    float spread = max(looks.roughness * looks.roughness, 0.03);
    spread *= spread;
    float density = hit * hit * (spread - 1.0) + 1.0;
    gloss += SunLight * base * (lit * 0.25 * min(spread / (PI * density * density), 20.0));
#endif
#ifdef COATED
    float coat = looks.coat * min(0.045 + 0.955 * edge, 0.5);
    color *= 1.0 - coat;
    gloss = gloss * (1.0 - coat) + reflection(mirrored, 0.0) * (coat * looks.occlusion);
    gloss += SunLight * (looks.coat * lit * pow(hit, 900.0) * 2.5);
#endif
#endif
    color += looks.glow;
#endif

#ifdef NOFOG
    float fogged = 0.0;
    vec3 air = vec3(0.0);
#else
    float fogged = fogShare(ray, corner.distance);
    vec3 air = haze(corner.distance);
#endif
#ifdef ADDITIVE
    result = vec4((color + gloss) * (looks.alpha * (1.0 - fogged)), 0.0);
#elif defined(TRANSPARENT)
    result = vec4(mix(color * looks.alpha + gloss, air * looks.alpha, fogged), looks.alpha);
#else
    result = vec4(mix(color + gloss, air, fogged), looks.alpha);
#endif
#endif
}
