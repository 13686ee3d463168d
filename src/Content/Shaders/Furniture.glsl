// Posts, rails, poles and whatever else people put beside a road. The corner's color holds openness to the sky and then the
// paint, as seen on a screen.
uniform float Roughness = 0.7;
uniform float Metal = 0.0;

void look(in Corner corner, inout Looks looks)
{
    vec3 place = corner.objectPosition;
    float dirt = texture(NoiseMap, vec2(place.x + place.z * 0.7, place.y * 0.8) * 0.37 + corner.variation).g;
    looks.color = corner.color.gba * corner.color.gba * (0.76 + 0.4 * dirt);
    looks.roughness = mix(Roughness, Roughness * 0.5, Wetness);
    looks.metal = Metal;
    looks.occlusion = corner.color.r;
    looks.color = mix(looks.color, vec3(0.8, 0.84, 0.91), Snow * smoothstep(0.4, 0.6, corner.normal.y));
#ifdef GALLERY
    // The lamps on the wall light the ceiling, too.
    looks.glow = looks.color * vec3(0.5, 0.34, 0.19) * (Night * Night * exp(-0.13 * (place.x + 7.2)));
#endif
}
