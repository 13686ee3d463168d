// Wires between poles. They never get thinner than a pixel and fade instead. Normals run along the wire, texture
// coordinates say on which side of it a corner lies.
#define UNLIT
uniform float Thickness = 0.024;

/// Half a pixel on either side is for the soft rim.
float halfWidth(float pixel)
{
    return (max(Thickness, pixel) + pixel) * 0.5;
}

void move(inout Corner corner)
{
    float pixel = pixelWidth(corner.distance);
    vec3 across = direction(cross(corner.normal, corner.position - CameraPosition));
    corner.position += across * corner.uv.x * halfWidth(pixel);
}

void look(in Corner corner, inout Looks looks)
{
    looks.color = vec3(0.02) + GroundLight * 0.03;
    float pixel = pixelWidth(corner.distance);
    float covered = clamp((1.0 - abs(corner.uv.x)) * halfWidth(pixel) / pixel, 0.0, 1.0);
    looks.alpha = covered * min(1.0, Thickness / pixel) * 0.9;
}
