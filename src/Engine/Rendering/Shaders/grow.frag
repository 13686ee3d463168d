// Blends a smaller picture smoothly into the next larger one.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform vec2 Texel;

void main()
{
    // Each lookup between the pixels averages four of them, so four lookups cover all nine neighbours.
    vec2 corner = Texel * 0.7;
    vec3 sum = textureLod(Picture, at + corner, 0.0).rgb + textureLod(Picture, at - corner, 0.0).rgb
        + textureLod(Picture, at + vec2(corner.x, -corner.y), 0.0).rgb + textureLod(Picture, at + vec2(-corner.x, corner.y), 0.0).rgb;
    result = vec4(sum / 4.0, 0.62);
}
