// Converts linear light into screen colors, with the tints of a film.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform sampler2D Bloom;
uniform vec4 ShadowTint;  // alpha: saturation
uniform vec4 LightTint;   // alpha: contrast
uniform sampler2D Pane;
uniform vec4 Lens;        // bloom, vignette, largest shift by a shard of the pane

void main()
{
#ifdef CUTOUT
    // At edges, the light was averaged with the empty background. Divide by alpha to undo that.
    vec4 picture = textureLod(Picture, at, 0.0);
    vec3 c = picture.rgb / max(picture.a, 0.001);
#else
    ivec2 place = ivec2(gl_FragCoord.xy);
    vec2 seen = at;
#ifdef PANE
    vec3 shard = texelFetch(Pane, ivec2(vec2(at.x, 1.0 - at.y) * vec2(textureSize(Pane, 0))), 0).rgb * 2.0 - 1.0;
    ivec2 size = textureSize(Picture, 0);
    place = clamp(place + ivec2(round(shard.xy * vec2(-Lens.z, Lens.z) * float(size.x))), ivec2(0), size - 1);
    seen = (vec2(place) + 0.5) / vec2(size);
#endif
    vec3 c = texelFetch(Picture, place, 0).rgb;
#endif
#ifdef BLOOM
    c = mix(c, textureLod(Bloom, seen, 0.0).rgb, Lens.x);
#endif
    vec2 off = at - 0.5;
    c = sqrt(filmic(c * (Exposure * (1.0 - Lens.y * dot(off, off)))));
    c = c * 0.87 + sqrt(c) * 0.13;
    float grey = dot(c, vec3(0.2126, 0.7152, 0.0722));
    c = mix(vec3(grey), c, ShadowTint.a);
    c = mix(c, c * c * (3.0 - 2.0 * c), LightTint.a);
    c *= mix(ShadowTint.rgb, LightTint.rgb, smoothstep(0.05, 0.75, grey));
#ifdef PANE
    c = clamp(c * (1.0 + 0.8 * shard.b) + 0.12 * max(shard.b, 0.0), 0.0, 1.0);
#endif
#ifdef LAST
    c = darken(c, at);
#endif
    // Add invisible noise, which hides the steps between two color values.
    c += (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0;
#ifdef CUTOUT
    result = vec4(c, picture.a);
#elif defined(LAST)
    result = vec4(c, 1.0);
#else
    result = vec4(dot(c, vec3(0.299, 0.587, 0.114)), c);
#endif
}
