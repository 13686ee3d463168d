// A polished floor that is lost in the dark beyond its lamps.
#define FLOOR
uniform float Roughness = 0.12;
uniform float Reach = 3.2;

void look(in Corner corner, inout Looks looks)
{
    float lit = smoothstep(Reach, 0.4, length(corner.objectPosition.xz));
    looks.color = vec3(0.08) * lit;
#ifdef FLOORMIRROR
    looks.roughness = Roughness;
#else
    // Without a mirrored stage, it would reflect the windows and lamps that the screen hides.
    looks.roughness = 1.0;
    looks.occlusion = lit;
#endif
}
