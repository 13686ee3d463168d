// The room behind somebody who stands close to the eye, on a screen that hides what is really there.
#define UNLIT
uniform float Blur = 3.0;
uniform float Strength = 1.0;

void look(in Corner corner, inout Looks looks)
{
#ifdef INDOORS
    mirror = CameraPosition;
    // The side with the windows is the prettier one.
    looks.color = reflection(normalize(corner.position - CameraPosition) * vec3(1.0, 1.0, -1.0), Blur) * Strength;
    // Where the screen meets the floor no edge is seen.
    looks.color *= smoothstep(-0.5, 2.5, corner.objectPosition.y);
#else
    looks.color = vec3(0.02);
#endif
}
