// A band of light behind a lamp's cover. _Intensity is 0 while only the position light is on, 3 while braking.
#define SMALL
uniform vec4 Color = vec4(1.0, 0.004, 0.002, 1.0);
uniform float Base = 0.35;
uniform float _Intensity = 0.0;
uniform float Strength = 1.0;

void look(in Corner corner, inout Looks looks)
{
    looks.color = Color.rgb * 0.15;
    looks.roughness = 0.3;
    // The position light is too weak to be noticed by day. At night, when the eye is open wide, much more light would turn red to
    // the orange of the indicators.
    looks.glow = Color.rgb * Strength * (Base + mix(0.27 * _Intensity, 0.9 + 0.06 * _Intensity, Night));
}
