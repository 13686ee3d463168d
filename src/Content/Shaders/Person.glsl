// People on a pavement. The corner's color holds openness to the sky and then the paint, as seen on a screen. The variation
// says what somebody does: 0 sits at a table, up to a half stands, and above that walks along the street and back.
#define MATTE
uniform float Winter = 0.0;

const float Way = 16.0;
const float Pace = 1.35;
const float Hip = 0.88;
const float AboveHead = 1.86;

void walk(inout Corner corner)
{
    vec3 body = corner.position - corner.root;
    float stride = sin(Time * 6.0 + corner.variation * 90.0) * sign(corner.objectPosition.x);
    body.z += stride * 0.42 * max(Hip - corner.objectPosition.y, 0.0);

    float way = fract(Time * Pace * 0.5 / Way + corner.variation * 17.0);
    // Turns round at both ends.
    float turn = PI * (smoothstep(-0.02, 0.02, way) + smoothstep(0.48, 0.52, way) + smoothstep(0.98, 1.02, way));
    vec2 facing = vec2(sin(turn), cos(turn));
    body.xz = vec2(body.x * facing.y + body.z * facing.x, body.z * facing.y - body.x * facing.x);
    corner.normal.xz = vec2(corner.normal.x * facing.y + corner.normal.z * facing.x, corner.normal.z * facing.y - corner.normal.x * facing.x);
    // Never beyond the root, so that who can still be seen isn't left out as being behind the camera.
    body.z -= Way * (1.0 - abs(2.0 * way - 1.0));
    corner.position = corner.root + body;
}

void move(inout Corner corner)
{
    bool sits = corner.variation == 0.0;
    // An umbrella is folded into the collar while it is dry.
    if (corner.objectPosition.y > AboveHead)
        corner.position = mix(corner.root + vec3(0.0, 1.4, 0.0), corner.position, sits ? 0.0 : smoothstep(0.2, 0.8, Wetness));
    if (corner.variation > 0.5) walk(corner);

    // Nobody sits outside in rain or snow, and at night many are at home.
    bool isAway = sits ? Wetness + Winter > 0.5 : fract(corner.variation * 31.0) < 0.5 * max(Night, 0.7 * Wetness);
    if (isAway) corner.position = corner.root;
    // In winter everybody wears boots and dark stockings.
    if (corner.objectPosition.y < 0.5) corner.color.gba *= 1.0 - 0.65 * Winter;
}

void look(in Corner corner, inout Looks looks)
{
    looks.color = corner.color.gba * corner.color.gba * 0.95;
    looks.occlusion = corner.color.r;
}
