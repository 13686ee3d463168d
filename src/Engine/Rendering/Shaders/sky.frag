in vec2 at;
out vec4 result;
uniform mat4 FromScreen;
#ifdef HAZE
uniform vec3 FogColor;
uniform float HorizonHeight;
#endif
#ifdef TURNING
uniform sampler2D Coming;
uniform float Turned;
#endif

void main()
{
    vec4 far = FromScreen * vec4(at * 2.0 - 1.0, 1.0, 1.0);
    vec3 d = normalize(far.xyz / far.w - CameraPosition);
#ifdef HAZE
    // Fog takes its color from just above the horizon. If it included the ground or the tops of distant hills, it would have
    // stripes. Further down, things fade into the sea behind them.
    float row = fwidth(d.y);
    if (d.y > -row) d = normalize(vec3(d.x, d.y < HorizonHeight + row ? HorizonHeight : d.y, d.z));
#endif
    vec2 place = skyPlace(d);
    vec3 color = textureLod(SkyMap, place, 0.0).rgb;
#ifdef TURNING
    color = mix(color, textureLod(Coming, place, 0.0).rgb, Turned);
#endif
#ifdef HAZE
    color *= FogColor;
#endif
    color += Flash;
    result = vec4(color, 1.0);
}
