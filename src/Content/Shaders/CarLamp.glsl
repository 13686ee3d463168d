// A band of light behind a lamp's cover. _Intensity is 0 while only the position light is on, 3 while braking.
#define SMALL
uniform vec4 Color = vec4(1.0, 0.004, 0.002, 1.0);
uniform float Base = 0.35;
uniform float _Intensity = 0.0;

void look(in Corner corner, inout Looks looks)
{
    looks.color = Color.rgb * 0.4;
    looks.roughness = 0.3;
    // The position light is too weak to be noticed by day.
    looks.glow = Color.rgb * (Base + 1.6 * Night + _Intensity * 0.27);
}
