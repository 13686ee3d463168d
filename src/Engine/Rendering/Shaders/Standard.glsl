// A painted, metal, rubber or wooden thing of everyday life.
uniform vec4 Color = vec4(1.0);
uniform float Roughness = 0.8;
uniform float Metal = 0.0;
uniform float Coat = 0.0;
uniform float Flakes = 0.0;
uniform vec3 Glow = vec3(0.0);
#ifdef HAS_ColorMap
uniform sampler2D ColorMap;
#endif
#ifdef HAS_GlowMap
uniform sampler2D GlowMap;
#endif

void look(in Corner corner, inout Looks looks)
{
    looks.color = Color.rgb;
    looks.alpha = Color.a;
#ifdef HAS_ColorMap
    vec4 picture = texture(ColorMap, corner.uv);
    looks.color *= picture.rgb;
    looks.alpha *= picture.a;
#endif
    looks.roughness = Roughness;
    looks.metal = Metal;
    looks.coat = Coat;
    looks.occlusion = corner.color.r;
#ifndef DARK
    looks.glow = Glow;
#ifdef HAS_GlowMap
    looks.glow *= texture(GlowMap, corner.uv).rgb;
#endif
#endif
}
