// A polished floor that mirrors the room, with marks painted on it.
uniform vec4 Color = vec4(1.0);
uniform float Span = 1.0;
uniform vec4 MarksPlace = vec4(1.0, 1.0, 0.0, 0.0);
uniform sampler2D ColorMap;
uniform sampler2D MarksMap;

void look(in Corner corner, inout Looks looks)
{
    vec2 place = corner.position.xz;
    vec3 fine = texture(ColorMap, place / Span).rgb;
    vec3 wide = texture(ColorMap, place.yx / (Span * 3.3) + 0.3).rgb;
    vec4 mark = texture(MarksMap, clamp(place * MarksPlace.xy + MarksPlace.zw, 0.0, 1.0));
    float worn = fine.r * wide.g;
    looks.color = Color.rgb * fine * (wide * 0.75 + 0.45);
    looks.color = mix(looks.color, mark.rgb, mark.a * smoothstep(0.2, 0.5, worn + 0.12));
    // Polished in patches; paint is duller.
    looks.roughness = mix(0.14, 0.32, smoothstep(0.45, 0.95, worn) * (1.0 - mark.a * 0.4) + mark.a * 0.4);
}
