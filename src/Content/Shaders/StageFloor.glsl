// A polished floor that is lost in the dark beyond its lamps.
#define FLOOR
uniform float Roughness = 0.12;
uniform float Reach = 3.2;

void look(in Corner corner, inout Looks looks)
{
    looks.color = vec3(0.08) * smoothstep(Reach, 0.4, length(corner.objectPosition.xz));
    looks.roughness = Roughness;
}
