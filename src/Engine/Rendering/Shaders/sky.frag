in vec2 at;
out vec4 result;
uniform mat4 FromScreen;
#ifdef HAZE
uniform vec3 FogColor;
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
    // Fog takes on the row of the horizon, into which no ground may mix; further down, things fade into the sea behind them.
    if (d.y > -fwidth(d.y)) d = normalize(vec3(d.x, max(d.y, 0.006), d.z));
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
