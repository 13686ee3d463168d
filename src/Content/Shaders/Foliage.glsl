// Leaves, needles, grass and the wood that carries them. The corner's color holds openness to the sky, tint, sway, and
// the kind: 0 for a fixed card, 1 for wood, between them the size of a card that turns to the eye.
#define MATTE
#define LIT_AT_CORNERS Translucence
uniform sampler2D PlantMap;
uniform vec3 LeafColor = vec3(0.075, 0.155, 0.028);
uniform vec3 OtherLeafColor = vec3(0.125, 0.185, 0.035);
uniform vec3 WoodColor = vec3(0.22, 0.165, 0.115);
uniform float Wind = 1.0;
uniform float Translucence = 1.0;
// Whether bare twigs turn white in winter; trunks don't.
uniform float Frost = 1.0;

const float CardScale = 4.0;
const float Cells = 4.0;
const float Wood = 0.98;

void move(inout Corner corner)
{
#ifndef SHADOW
    if (corner.color.a == 0.0 && corner.uv.y > 0.5)
    {
        // Headlights reach only the foot of a tree, but from the lower corners of its picture their light would spread up the crown.
        corner.lampRise = 8.0;
        // The picture of a far tree turns about its trunk, or it would be a thin line to who looks sideways.
        vec3 ahead = corner.root - CameraPosition;
        // Trees that were planted the other way round show it mirrored, or they would change their shape on the way.
        vec2 out_ = corner.position.xz - corner.root.xz;
        float aside = length(out_) * sign(out_.x * ahead.z);
        vec2 right = normalize(vec2(ahead.z, -ahead.x));
        corner.position.xz = corner.root.xz + right * aside;
#ifdef PLAINLY_LIT
        // Without its picture's own directions, it is lit like one round crown, from whichever side it is seen.
        corner.normal = normalize(vec3(right.y, 0.0, -right.x) + vec3(right.x, 0.0, right.y) * sign(aside)
            + vec3(0.0, corner.objectPosition.y > 1.0 ? 1.2 : -0.2, 0.0));
#endif
    }
#endif

    if (corner.color.a > 0.0 && corner.color.a < Wood)
    {
        vec3 ahead = normalize(corner.position - CameraPosition);
        vec3 right = normalize(vec3(ahead.z, 0.0, -ahead.x));
        vec2 side = fract(corner.uv * Cells) * 2.0 - 1.0;
        float roll = sin(dot(corner.objectPosition, vec3(5.1, 7.7, 3.3))) * 0.45;
        side = mat2(cos(roll), sin(roll), -sin(roll), cos(roll)) * side;
        corner.position += (right * side.x - cross(ahead, right) * side.y) * corner.color.a * CardScale;
    }

    // Snow below and frost all around leave no side of a crown in the dark.
    if (corner.color.a < Wood) corner.normal = normalize(corner.normal + vec3(0.0, 0.9 * Snow, 0.0));

    float gust = sin(Time * 1.3 + corner.position.x * 0.11 + corner.position.z * 0.07) + 1.2;
    float flutter = sin(Time * 5.3 + corner.position.x * 1.7 + corner.position.z * 1.1 + corner.variation * 6.0);
    corner.position.xz += vec2(0.07, 0.04) * corner.color.b * Wind * (gust + flutter * 0.35);
}

void look(in Corner corner, inout Looks looks)
{
    vec4 picture = texture(PlantMap, corner.uv);
    if (corner.color.a > Wood) picture = vec4(0.5 + 0.2 * sin(corner.uv.x * 40.0), 0.0, 0.5, 1.0);

    // Small versions of the picture lose their thin parts; the distance gives some back.
    vec2 across = dFdx(corner.uv) * 1024.0;
    vec2 along = dFdy(corner.uv) * 1024.0;
    float shrunk = max(0.0, 0.5 * log2(max(dot(across, across), dot(along, along)) + 1e-6));
    float leaf = step(0.15, picture.g);
    looks.alpha = picture.a * (1.0 + shrunk * mix(0.1, 0.22, leaf));

    // A card's normal says how the whole plant is lit, from whichever side the card is seen.
    vec3 normal = corner.normal;
    float side = 1.0;
#ifndef MOVES
    if (!gl_FrontFacing) side = -1.0;
#endif
    normal *= side;
    vec2 lean = vec2(picture.b * 2.0 - 1.0, (picture.g - 0.3) / 0.7 * 2.0 - 1.0) * leaf;
    bool isFarTree = corner.uv.y > 0.5 && corner.color.a < Wood;
#ifdef PLAINLY_LIT
    looks.normal = normal;
    float rise = isFarTree && leaf > 0.0 ? 0.65 + 0.45 * lean.y : normal.y;
#else
    vec3 toEye = normalize(CameraPosition - corner.position);
    vec3 right = normalize(vec3(-toEye.z, 0.0, toEye.x));
    // The picture says of bare trees only how far a twig is to the side: its height in the crown says the rest.
    if (isFarTree && leaf == 0.0) lean = vec2(picture.b * 1.6 - 0.8, 0.6 - 1.5 * fract(corner.uv.y * Cells)) * Snow;
    if (isFarTree) lean.x *= side;
    vec3 base = isFarTree ? toEye * sqrt(max(0.04, 1.0 - dot(lean, lean))) : normal * 1.4;
    // Its card doesn't face up where the tree does, so snow must lift the picture's own directions as it does those of near trees.
    if (isFarTree) lean.y += 0.9 * Snow;
    looks.normal = normalize(base + right * lean.x + vec3(0.0, lean.y, 0.0));
    float rise = looks.normal.y;
#endif

    vec3 leaves = mix(LeafColor, OtherLeafColor, clamp(corner.color.g * 0.6 + corner.variation * 0.6 - 0.1, 0.0, 1.0));
    looks.color = mix(WoodColor, leaves * (0.85 + 0.3 * corner.variation), leaf) * picture.r * 1.35;

    // Eyes see little color by moonlight, or flowers would seem to glow.
    looks.color = mix(looks.color, vec3(dot(looks.color, vec3(0.25, 0.6, 0.15))), 0.3 * Night);

    // Snow lies on top of leaves and wood; bare twigs are white with frost all around and let the light through.
    // In the picture of a far tree, a little green marks its trunk, which is too steep for snow.
    float farTrunk = smoothstep(0.03, 0.09, picture.g) * (1.0 - leaf);
    float settled = smoothstep(0.2, 0.7, rise + picture.r * 0.4 - 0.3) * (1.0 - farTrunk);
    float trunk = max(step(Wood, corner.color.a), farTrunk);
    float frosted = Frost * Snow * (1.0 - leaf) * (1.0 - trunk);
    float white = mix(Snow * mix(0.45, 1.0, leaf) * settled, 0.55 + 0.4 * settled, frosted);
    looks.color = mix(looks.color, vec3(0.78, 0.82, 0.9) * mix(1.0, 0.16 + 1.1 * picture.r, frosted), white);
    looks.occlusion = mix(corner.color.r, 1.0, frosted * 0.45);
    looks.color *= 0.55 + 0.45 * looks.occlusion;
    looks.throughLight = max((1.0 - trunk) * (1.0 - Snow) * Translucence, frosted * 0.6);
}
