// What a surface's file has to define: look() sets the look of a point. move() can move a vertex, and prepare()
// can calculate there what look() needs.
struct Corner
{
    vec3 position;
    /// The origin of the object; only set for move().
    vec3 root;
    /// How far above the vertex its light from lamps is measured; only set for move().
    float lampRise;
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

/// Like normalize(), but what has no length has no direction either, instead of values that are no numbers: the texture of a triangle
/// that is thinner than a pixel, or a wire that points at the camera.
vec3 direction(vec3 way)
{
    return way * inversesqrt(max(dot(way, way), 1e-20));
}

/// How much snow covers the surface, 0 to 1. It is a constant in other seasons, so that the compiler can remove it.
#ifdef HAS_Snow
uniform float Snow;
#else
const float Snow = 0.0;
#endif
