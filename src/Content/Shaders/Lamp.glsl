// The glass of street lamps, lit at night.
uniform vec3 LampColor = vec3(14.0, 9.6, 5.2);

void look(in Corner corner, inout Looks looks)
{
    looks.color = vec3(0.55, 0.55, 0.52);
    looks.roughness = 0.3;
    looks.glow = LampColor * smoothstep(0.5, 1.0, Night);
}
