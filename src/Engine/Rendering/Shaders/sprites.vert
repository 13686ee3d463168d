// Small pictures that always face the camera: glows, sparks, drops, flakes.
layout(location = 0) in vec4 PlaceAndSize;
layout(location = 1) in vec4 ColorAndAlpha;
layout(location = 2) in vec4 WayAndForm;  // xyz: way of a streak or right side of a picture; w: 0 glow, 1 soft disc, 2 picture, 3 streak

out vec2 at;
out vec4 atColor;
flat out float atForm;

void main()
{
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    atForm = WayAndForm.w;
    vec3 center = PlaceAndSize.xyz;
    vec3 toEye = CameraPosition - center;
    float far = length(toEye);
    toEye /= far;
    vec3 right = normalize(cross(toEye, vec3(0.0, 1.0, 1e-4)));
    vec3 up = cross(right, toEye);
    if (atForm > 1.5 && atForm < 2.5)
    {
        right = right * WayAndForm.x + up * WayAndForm.y;
        up = cross(right, toEye);
    }
    vec3 place;
    float strength = 1.0;
    if (atForm > 2.5)
    {
        // A streak is drawn along its way. If it is thinner than a pixel, it is widened and faded instead.
        vec3 side = normalize(cross(toEye, WayAndForm.xyz) + vec3(1e-5, 0.0, 0.0));
        float halfWidth = max(PlaceAndSize.w, 1.1 * pixelWidth(far));
        strength = PlaceAndSize.w / halfWidth;
        // Extend it by its width, because a flake that hardly moves would otherwise be invisible.
        vec3 along = WayAndForm.xyz + normalize(WayAndForm.xyz + vec3(0.0, -1e-5, 0.0)) * (2.0 * PlaceAndSize.w);
        place = center + side * (at.x * halfWidth) + along * (at.y * 0.5);
    }
    else
    {
        // Draw a glow in front of its lamp, and a large one in front of the car, which would cut it off in a hard line.
        float ahead = atForm < 0.5 ? min(max(0.25, PlaceAndSize.w * 0.6), far * 0.25) : 0.0;
        place = center + (right * at.x + up * at.y) * (PlaceAndSize.w * (1.0 - ahead / far)) + toEye * ahead;
    }
    float clear = exp(-far * FogDensity * 0.6) * (1.0 - smoothstep(FarStart, FarEnd, far));
    // Rain and snow are hidden as far as a cabin reaches, or they would fall on its seats. Sparks, which have no alpha, are only
    // hidden right in front of the camera.
    if (atForm > 2.5) clear *= ColorAndAlpha.a > 0.0 ? smoothstep(1.6, 2.8, far) : smoothstep(0.9, 2.2, far);
    atColor = ColorAndAlpha * (clear * strength);
    gl_Position = picturePlace(place);
}
