// Light and fog at a point, for both vertex and fragment shaders.
#if !defined(UNLIT) && !defined(INDOORS) && !defined(PLAINLY_LIT)
#define SUNSHADOW
uniform sampler2DShadow ShadowMap;

/// The share of the sun's light that reaches a point, 0 to 1. The slope is the change of position over a pixel.
float sunShare(vec3 position, vec3 normal, float throughLight, vec3 slope)
{
    if (ShadowLooks == 0.0) return 1.0;
    // Leaves look up the shadow at a point closer to the sun. Otherwise their own tree would cast hard shadows on them.
    vec3 lifted = position + mix(normal * 0.06, SunDirection * 5.0, throughLight * throughLight);
    vec3 at = (ShadowProjection * vec4(lifted, 1.0)).xyz * 0.5 + 0.5;
    vec2 rim = abs(at.xy - 0.5);
    float fade = smoothstep(0.42, 0.5, max(rim.x, rim.y));
#ifdef LIT_AT_CORNERS
    float share = texture(ShadowMap, at);
#else
    // Sample around the point for soft edges, and over the whole pixel, because a shadow thinner than that would darken all of it.
    // If a single sample is enough, take more only when it is in the shadow.
    vec3 across = mat3(ShadowProjection) * slope * 0.25;
    float most = abs(across.x) + abs(across.y) > 0.5 / 2048.0 ? 4.0 : 1.0;
    vec2 aside = vec2(-1.0, -0.4);
    float reach = step(1.5, ShadowLooks);
    float share = 0.0;
    float looks = 0.0;
    // One sample is enough beyond the edge of the map, where there are no shadows.
    float wanted = fade < 1.0 ? ShadowLooks : 1.0;
    do
    {
        share += texture(ShadowMap, at + (vec3(aside * vec2(0.75 / 2048.0, 0.75 / 1024.0), 0.0) + across * aside.x) * reach);
        aside = looks == 1.0 ? vec2(-aside.y, aside.x) : -aside;
        reach = 1.0;
        looks += 1.0;
        if (share < 0.01 && fade < 1.0) wanted = max(ShadowLooks, most);
        // If two opposite samples agree, the point is not at the edge of a shadow.
        if (looks == 2.0 && most == 1.0 && abs(share - 1.0) > 0.99) wanted = 2.0;
    }
    while (looks < wanted);
    share /= looks;
#endif
    // Some light always gets through leaves.
    return mix(max(share, throughLight * 0.25), 0.8, fade);
}
#endif

#ifdef LAMPS
/// The light of two rows of street lamps, of which only the nearest two lamps in each row matter.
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
    int i = 0;
    // Without a graphics card, a loop that tests first would calculate one more light and drop it.
    do
    {
        vec3 way = position - LightPlaces[i].xyz;
        float square = dot(way, way);
        float closeness = inversesqrt(square);
        float left = max(1.0 - square * closeness * LightPlaces[i].w, 0.0);
        float opening = LightColors[i].a;
        // A beam gets wider with distance. Other lamps shine in all directions and fade with the square of the distance.
        float ahead = dot(way, LightBeams[i].xyz);
        float width = 1.0 + ahead * opening;
        float beam = exp(-(square - ahead * ahead) / (width * width)) * smoothstep(0.0, 7.0, ahead);
        // Dipped headlights don't shine upwards: they light guard rails and cars, but not the tops of trees.
        beam *= mix(1.0, 0.1, smoothstep(0.0, 0.09, way.y / max(ahead, 1.0)));
        float strength = left * left * (opening < 0.0 ? 1.0 / (1.0 + square) : beam);
        sum += LightColors[i].rgb * (strength * max(0.25 - dot(normal, way) * closeness * 0.75, 0.0));
    }
    while (++i < int(LightCount));
    return sum * min(LightCount, 1.0);
}
#endif

#ifdef LANDMARK
/// How many times farther landmarks are visible, as in ScenePainter.
const float REACH = 3.0;
#else
const float REACH = 1.0;
#endif

/// How much fog there is between the camera and a point, 0 to 1.
float fogShare(vec3 ray, float far)
{
    float rise = FogFalloff * ray.y;
    float thinning = abs(rise) > 1e-3 ? (1.0 - exp(-rise)) / rise : 1.0;
    float share = 1.0 - exp(-max(far - 14.0, 0.0) * FogDensity * thinning);
    return max(share, smoothstep(FarStart * REACH, FarEnd * REACH, far));
}

/// The color of the fog in front of a point: that of the horizon, or near the end of the view that of the sky right behind it.
vec3 haze(vec2 place, float far)
{
    float ownPlace = smoothstep(FarStart * REACH, mix(FarStart, FarEnd, 0.6) * REACH, far);
    return textureLod(HazeMap, vec2(place.x, mix(HorizonRow, place.y, ownPlace)), 0.0).rgb;
}
