// What every shader knows of the current camera and the scene's light. Mirrors FrameData.cs.
layout(std140) uniform Frame
{
    mat4 ViewProjection;
    mat4 ShadowProjection;
    vec3 CameraPosition;
    float Time;
    vec3 SunDirection;
    float Wetness;
    vec3 SunLight;
    float Night;
    vec4 Ambient[9];
    vec3 Zenith;
    float FogDensity;
    vec3 MiddleSky;
    float FogFalloff;
    vec3 Horizon;
    float FarStart;
    vec3 HorizonAtSun;
    float FarEnd;
    vec3 SunGlow;
    float Exposure;
    vec2 PixelSize;
    vec2 PictureSize;
};

const float PI = 3.14159265;

/// Light that falls onto a surface from the whole sky and the ground.
vec3 ambient(vec3 n)
{
    return max(Ambient[0].rgb + Ambient[1].rgb * n.y + Ambient[2].rgb * n.z + Ambient[3].rgb * n.x
        + Ambient[4].rgb * (n.x * n.y) + Ambient[5].rgb * (n.y * n.z) + Ambient[6].rgb * (3.0 * n.z * n.z - 1.0)
        + Ambient[7].rgb * (n.x * n.z) + Ambient[8].rgb * (n.x * n.x - n.y * n.y), 0.0);
}

/// The clear sky in a direction.
vec3 air(vec3 d)
{
    float height = max(d.y, 0.0);
    float nearSun = max(dot(d, SunDirection), 0.0);
    float side = dot(normalize(d.xz + 1e-5), normalize(SunDirection.xz + 1e-5)) * 0.5 + 0.5;
    vec3 color = mix(Zenith, MiddleSky, exp(-2.6 * height));
    color = mix(color, mix(Horizon, HorizonAtSun, side * side * side), exp(-8.0 * height));
    return color + SunGlow * (0.18 * pow(nearSun, 5.0) + 0.35 * pow(nearSun, 32.0) + 0.9 * pow(nearSun, 300.0));
}
