// Wires between poles. They never get thinner than a pixel and fade instead. Normals run along the wire, texture
// coordinates say on which side of it a corner lies.
#define UNLIT
uniform float Thickness = 0.024;

void move(inout Corner corner)
{
    float pixel = corner.distance * PixelSize.y * 2.0;
    vec3 across = normalize(cross(corner.normal, corner.position - CameraPosition));
    corner.position += across * corner.uv.x * max(Thickness, pixel) * 0.5;
}

void look(in Corner corner, inout Looks looks)
{
    looks.color = vec3(0.02) + GroundLight * 0.03;
    looks.alpha = min(1.0, Thickness / max(corner.distance * PixelSize.y * 2.0, 0.0001)) * 0.9;
}
