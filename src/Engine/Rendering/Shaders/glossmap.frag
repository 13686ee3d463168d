// The upper half of the sky as in a mirror ball seen from below. This projection needs only one division to look up.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform sampler2D Coming;
uniform float Turned;

void main()
{
    vec2 p = at * 2.0 - 1.0;
    float square = min(dot(p, p), 1.0);
    vec2 place = skyPlace(normalize(vec3(2.0 * p, 1.0 - square).xzy));
    place.y = max(place.y, SkyEdge + 0.01);
    result = vec4(min(mix(textureLod(Picture, place, 0.0).rgb, textureLod(Coming, place, 0.0).rgb, Turned), vec3(12.0)), 1.0);
}
