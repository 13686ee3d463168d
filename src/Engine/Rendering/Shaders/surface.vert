layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec2 TextureCoordinate;
layout(location = 3) in vec4 VertexColor;
layout(location = 4) in vec4 PlaceX;
layout(location = 5) in vec4 PlaceY;
layout(location = 6) in vec4 PlaceZ;
layout(location = 7) in float Variation;
#ifdef SCATTERED
uniform mat4 ObjectPlace;
/// Where far shapes begin to sink into near ones, over which length, and how deep. For near shapes the third is the share by which
/// they are smaller there, negative, and the last the height of their middle. Zero for all others.
uniform vec4 Sinking;
#endif
#ifdef SKINNED
layout(location = 8) in uvec4 Joints;
layout(location = 9) in vec4 JointShares;
uniform mat4 JointPlaces[MOST_JOINTS];
#endif

#ifdef HAS_LightMap
layout(location = 10) in vec2 LightPlace;
out vec2 atLightPlace;
out vec3 atLight;
#endif

out vec3 atPosition;
out vec3 atNormal;
out vec3 atObjectPosition;
out vec3 atObjectNormal;
out vec2 atTexture;
out vec4 atColor;
out vec3 atAmbient;
flat out float atVariation;
#ifdef LIT_AT_CORNERS
out float atSunShare;
out vec4 atFog;
#endif

void main()
{
    vec4 place = vec4(Position, 1.0);
    vec3 normal = Normal;
#ifdef SKINNED
    mat4 joint = JointPlaces[Joints.x] * JointShares.x + JointPlaces[Joints.y] * JointShares.y
        + JointPlaces[Joints.z] * JointShares.z + JointPlaces[Joints.w] * JointShares.w;
    place = joint * place;
    normal = mat3(joint) * normal;
#endif
    // Divide by the squared scale to keep normals perpendicular on stretched objects.
    vec3 size = vec3(
        dot(vec3(PlaceX.x, PlaceY.x, PlaceZ.x), vec3(PlaceX.x, PlaceY.x, PlaceZ.x)),
        dot(vec3(PlaceX.y, PlaceY.y, PlaceZ.y), vec3(PlaceX.y, PlaceY.y, PlaceZ.y)),
        dot(vec3(PlaceX.z, PlaceY.z, PlaceZ.z), vec3(PlaceX.z, PlaceY.z, PlaceZ.z)));
    normal /= max(size, 1e-8);

    Corner corner;
    corner.position = vec3(dot(PlaceX, place), dot(PlaceY, place), dot(PlaceZ, place));
    corner.root = vec3(PlaceX.w, PlaceY.w, PlaceZ.w);
    corner.normal = vec3(dot(PlaceX.xyz, normal), dot(PlaceY.xyz, normal), dot(PlaceZ.xyz, normal));
#ifdef SCATTERED
    corner.position = (ObjectPlace * vec4(corner.position, 1.0)).xyz;
    corner.root = (ObjectPlace * vec4(corner.root, 1.0)).xyz;
    corner.normal = mat3(ObjectPlace) * corner.normal;
#endif
    corner.normal = normalize(corner.normal);
    corner.lampRise = 0.0;
    corner.objectPosition = Position;
    corner.objectNormal = Normal;
    corner.uv = TextureCoordinate;
#ifdef HAS_LightMap
    // The vertex color is light here, encoded as in the light map.
    atLightPlace = LightPlace;
    atLight = VertexColor.rgb * (VertexColor.a * VertexColor.a * 16.0);
    corner.color = vec4(1.0);
#else
    corner.color = VertexColor;
#endif
    corner.variation = Variation;
    corner.distance = distance(corner.position, CameraPosition);
#ifdef MOVES
    move(corner);
#endif
#ifdef PREPARES
    prepare(corner);
#endif

    atPosition = corner.position;
    atNormal = corner.normal;
    atObjectPosition = corner.objectPosition;
    atObjectNormal = corner.objectNormal;
    atTexture = corner.uv;
    atColor = corner.color;
    atAmbient = ambient(corner.normal);
#ifdef INDOORS
    // Objects on the floor get less light near the ground.
    atAmbient *= mix(0.5, 1.0, smoothstep(0.0, 0.85, corner.position.y));
#ifndef SKINNED
    // A lamp behind the camera, so that no car looks too dark.
    vec3 toLamp = normalize(CameraPosition + vec3(0.0, 1.0, 0.0) - corner.position);
    atAmbient += vec3(0.95, 0.88, 0.78) * max(dot(corner.normal, toLamp), 0.0);
#endif
#else
    vec3 toCamera = CameraPosition - corner.position;
    atAmbient += CameraLight.rgb * (max(dot(corner.normal, direction(toCamera)), 0.0) / (1.0 + 0.006 * dot(toCamera, toCamera)));
#endif
    atVariation = corner.variation;
#ifdef SHADOW
    gl_Position = ViewProjection * vec4(corner.position, 1.0);
#else
    vec3 drawn = corner.position;
#ifdef SCATTERED
    float sunk = clamp((Sinking.x - abs(corner.root.z - CameraPosition.z)) / max(Sinking.y, 0.01), 0.0, 1.0);
    // Moved along the line of sight, it looks the same, but more and more of the near shape comes out of it.
    if (Sinking.z > 0.0 && sunk > 0.0) drawn += normalize(drawn - CameraPosition) * (Sinking.z * (2.0 * sunk - 1.0));
    // The near shape starts smaller, or what stands out beyond the far one would appear all at once.
    if (Sinking.z < 0.0) drawn = mix(drawn, corner.root + vec3(0.0, Sinking.w, 0.0), -Sinking.z * (1.0 - sunk));
#endif
    gl_Position = picturePlace(drawn);
#endif

#if defined(LIT_AT_CORNERS) && !defined(SHADOW)
#ifdef SUNSHADOW
    atSunShare = sunShare(corner.position, corner.normal, LIT_AT_CORNERS, vec3(0.0));
#else
    atSunShare = 1.0;
#endif
#ifdef LAMPS
    atAmbient += lampLight(corner.position, corner.normal);
#endif
#ifdef LIGHTS
    atAmbient += nearLights(corner.position + vec3(0.0, corner.lampRise, 0.0), corner.normal);
#endif
    vec2 onPicture = clamp(gl_Position.xy / max(gl_Position.w, 0.01) * 0.5 + 0.5, 0.0, 1.0);
    atFog = vec4(haze(onPicture, corner.distance), fogShare(corner.position - CameraPosition, corner.distance));
#endif
}
