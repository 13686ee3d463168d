// The current camera and the light of the scene, for all shaders. Must match FrameData.cs.
const int MOST_LIGHTS = 4;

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
    vec3 GroundLight;
    float FogDensity;
    float FogFalloff;
    float FarStart;
    float FarEnd;
    float HorizonRow;
    vec2 PixelSize;
    float Exposure;
    float LightCount;
    vec4 LampRows;
    vec3 LampLight;
    float LampHeight;
    vec3 Flash;
    float CameraSpeed;
    vec4 LightPlaces[MOST_LIGHTS];
    vec4 LightColors[MOST_LIGHTS];
    vec4 LightBeams[MOST_LIGHTS];
    vec4 RoomLowest;
    vec4 RoomHighest;
    vec3 RoomEye;
    float ShadowLooks;
    vec4 EyeOnPicture;
    vec4 Roof;
    vec4 CameraLight;
};

uniform sampler2D SkyMap;
uniform sampler2D GlossMap;
uniform sampler2D HazeMap;
uniform sampler2D NoiseMap;

const float PI = 3.14159265;

/// The row of the horizon in the sky's picture, as in SkyPicture. There is little room below it, because that part is hardly ever
/// visible.
const float SkyEdge = 160.0 / 672.0;

/// The screen position of a point. It is calculated relative to the camera: far from the world's origin, coordinates are so
/// imprecise that a number plate would disappear inside its car.
vec4 picturePlace(vec3 point)
{
    return mat4(ViewProjection[0], ViewProjection[1], ViewProjection[2], EyeOnPicture) * vec4(point - CameraPosition, 1.0);
}

/// The ambient light of sky and ground on a surface.
vec3 ambient(vec3 n)
{
    return max(Ambient[0].rgb + Ambient[1].rgb * n.y + Ambient[2].rgb * n.z + Ambient[3].rgb * n.x
        + Ambient[4].rgb * (n.x * n.y) + Ambient[5].rgb * (n.y * n.z) + Ambient[6].rgb * (3.0 * n.z * n.z - 1.0)
        + Ambient[7].rgb * (n.x * n.z) + Ambient[8].rgb * (n.x * n.x - n.y * n.y), 0.0);
}

/// The place of a direction in the sky's picture, which has its highest resolution at the horizon.
vec2 skyPlace(vec3 d)
{
    float height = asin(clamp(d.y, -1.0, 1.0));
    float row = sqrt(abs(height) / (PI * 0.5));
    return vec2(atan(d.x, d.z) / (2.0 * PI) + 0.5, SkyEdge + row * (height < 0.0 ? -SkyEdge : 1.0 - SkyEdge));
}

#ifdef INDOORS
// There is no sun indoors. With a constant, the compiler can remove everything that depends on it.
#define SunLight vec3(0.0)

/// The reflecting point. Set it before calling reflection().
vec3 mirror = vec3(0.0);

/// The reflection of the room. Its panorama was taken from a single point, so the ray is first followed to the wall. Blur: 0 is
/// sharp.
vec3 reflection(vec3 d, float blur)
{
    vec3 ways = max((RoomLowest.xyz - mirror) / d, (RoomHighest.xyz - mirror) / d);
    vec3 met = mirror + d * min(ways.x, min(ways.y, ways.z)) - RoomEye;
    met /= abs(met.x) + abs(met.y) + abs(met.z);
    vec2 place = met.y < 0.0 ? (1.0 - abs(met.zx)) * (step(0.0, met.xz) * 2.0 - 1.0) : met.xz;
    return textureLod(GlossMap, place * 0.5 + 0.5, blur + 0.6).rgb;
}
#else
/// The reflection of the surroundings. Blur: 0 is sharp, 5 very soft.
vec3 reflection(vec3 d, float blur)
{
    vec3 sky = textureLod(GlossMap, d.xz / (1.0 + abs(d.y)) * 0.5 + 0.5, blur).rgb;
    sky = mix(sky, Roof.rgb, Roof.a);
    return mix(GroundLight, sky, smoothstep(-0.02 - 0.05 * blur, 0.02 + 0.03 * blur, d.y));
}

/// The width of a pixel in metres at a distance from the camera.
float pixelWidth(float far)
{
    return far * PixelSize.y * 2.0 / length(vec3(ViewProjection[0].y, ViewProjection[1].y, ViewProjection[2].y));
}
#endif

float random(vec2 p)
{
    p = fract(p * vec2(0.1031, 0.1030));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}
