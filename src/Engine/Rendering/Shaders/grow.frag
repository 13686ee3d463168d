// Spreads a smaller picture softly over the next larger one.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform vec2 Texel;

void main()
{
    vec3 sum = textureLod(Picture, at, 0.0).rgb * 4.0;
    sum += 2.0 * (textureLod(Picture, at + vec2(Texel.x, 0.0), 0.0).rgb + textureLod(Picture, at - vec2(Texel.x, 0.0), 0.0).rgb
        + textureLod(Picture, at + vec2(0.0, Texel.y), 0.0).rgb + textureLod(Picture, at - vec2(0.0, Texel.y), 0.0).rgb);
    sum += textureLod(Picture, at + Texel, 0.0).rgb + textureLod(Picture, at - Texel, 0.0).rgb
        + textureLod(Picture, at + vec2(Texel.x, -Texel.y), 0.0).rgb + textureLod(Picture, at + vec2(-Texel.x, Texel.y), 0.0).rgb;
    result = vec4(sum / 16.0, 0.62);
}
