// Shows its color without any lighting.
#define UNLIT
#define INSIDE
uniform vec4 Color = vec4(1.0);
#ifdef HAS_ColorMap
uniform sampler2D ColorMap;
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
}
