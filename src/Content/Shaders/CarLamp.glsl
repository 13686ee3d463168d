// A band of light behind a lamp's cover. _Intensity is 0 while only the position light is on, 3 while braking.
uniform vec4 Color = vec4(1.0, 0.03, 0.02, 1.0);
uniform float Base = 0.9;
uniform float _Intensity = 0.0;

void look(in Corner corner, inout Looks looks)
{
    looks.color = Color.rgb * 0.4;
    looks.roughness = 0.3;
    looks.glow = Color.rgb * (Base + _Intensity * 1.2);
}
