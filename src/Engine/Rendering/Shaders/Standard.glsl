// Ordinary materials: paint, metal, rubber, wood.
#define INSIDE
// Outdoors, these surfaces cover too little of the picture for a cheaper shader to be worth building.
#define SMALL
uniform vec4 Color = vec4(1.0);
uniform float Roughness = 0.8;
uniform float Metal = 0.0;
uniform float Coat = 0.0;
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
#ifdef INDOORS
    // A room at rest is drawn many times over, so that lettering may be sharper than a single drawing allows.
    vec4 picture = texture(ColorMap, corner.uv, -0.8);
#else
    vec4 picture = texture(ColorMap, corner.uv);
#endif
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
