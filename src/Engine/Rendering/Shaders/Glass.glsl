// A dark, transparent pane that reflects the sky.
#define COATED
#define SMALL
#define FLATGLASS
#ifdef INDOORS
// Blur a room's reflections: panes are bent too much for sharp images of the lamps.
#define COAT_BLUR 3.2
#endif
uniform vec4 Color = vec4(0.01, 0.012, 0.014, 0.62);
uniform float Roughness = 0.05;

void look(in Corner corner, inout Looks looks)
{
    looks.color = Color.rgb;
    looks.alpha = Color.a;
    looks.roughness = Roughness;
    looks.coat = 1.0;
    looks.occlusion = corner.color.r;
}
