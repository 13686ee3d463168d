// Light in the air: strongest at its lamp and in its middle. Texture coordinates run around the beam and along it, in metres.
#define UNLIT
uniform vec3 LightColor = vec3(1.0, 0.88, 0.62);
uniform float Reach = 95.0;

void look(in Corner corner, inout Looks looks)
{
    float along = clamp(1.0 - corner.uv.y / Reach, 0.0, 1.0);
    float facing = abs(dot(normalize(corner.normal), normalize(CameraPosition - corner.position)));
    looks.color = LightColor * along * along * facing * facing * 0.22;
}
