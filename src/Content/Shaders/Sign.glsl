// Printed boards. Posters shine by themselves at night; road signs throw the headlights back.
uniform sampler2D ColorMap;
uniform float Shines = 0.0;

void look(in Corner corner, inout Looks looks)
{
    looks.color = texture(ColorMap, corner.uv).rgb;
    looks.roughness = 0.5;
    looks.occlusion = corner.color.r;
    looks.glow = looks.color * Night * mix(0.5 * exp(-corner.distance / 70.0), 2.4, Shines);
}
