// The contract between the renderer and a surface: look() says how a point looks, move() may move a corner.
struct Corner
{
    vec3 position;
    vec3 objectPosition;
    vec3 normal;
    vec3 objectNormal;
    vec2 uv;
    vec4 color;
    float variation;
    float distance;
};

struct Looks
{
    vec3 color;
    float roughness;
    float metal;
    float coat;
    vec3 normal;
    vec3 glow;
    float alpha;
    float occlusion;
    float throughLight;
};

/// How much of a surface lies under snow. A constant lets the shaders of the other seasons do without it.
#ifdef HAS_Snow
uniform float Snow;
#else
const float Snow = 0.0;
#endif
