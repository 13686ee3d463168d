// Ordinary materials: paint, metal, rubber, wood.
#define INSIDE
// Outdoors, these surfaces cover too little of the picture for a cheaper shader to be worth building.
#define SMALL
uniform vec4 Color = vec4(1.0);
uniform float Roughness = 0.8;
uniform float Metal = 0.0;
uniform float Coat = 0.0;
uniform float Flakes = 0.0;
uniform float NormalStrength = 1.0;
uniform vec3 Glow = vec3(0.0);
#ifdef HAS_ColorMap
uniform sampler2D ColorMap;
#endif
#ifdef HAS_NormalMap
uniform sampler2D NormalMap;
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
#if defined(HAS_NormalMap) && !defined(SHADOW)
    // Derive the texture's directions on the surface from how position and texture coordinates change on the screen.
    vec3 alongX = dFdx(corner.position), alongY = dFdy(corner.position);
    vec2 textureX = dFdx(corner.uv), textureY = dFdy(corner.uv);
    vec3 right = normalize(alongX * textureY.y - alongY * textureX.y);
    vec3 down = normalize(alongY * textureX.x - alongX * textureY.x);
    vec2 slope = (texture(NormalMap, corner.uv).xy * 2.0 - 1.0) * NormalStrength;
    looks.normal = normalize(corner.normal + right * slope.x - down * slope.y);
#endif
#ifndef DARK
    looks.glow = Glow;
#ifdef HAS_GlowMap
    looks.glow *= texture(GlowMap, corner.uv).rgb;
#endif
#endif
}
