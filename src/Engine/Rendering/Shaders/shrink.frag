// Halves a picture. The first step reduces single bright pixels, which would flicker.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform vec2 Texel;
uniform float First;

void main()
{
    vec3 sum = vec3(0.0);
    float weight = 0.0;
    for (int i = 0; i < 4; i++)
    {
        vec3 c = textureLod(Picture, at + (vec2(i & 1, i >> 1) * 2.0 - 1.0) * Texel, 0.0).rgb;
        float share = 1.0 / (1.0 + max(c.r, max(c.g, c.b)) * 0.12 * First);
        sum += c * share;
        weight += share;
    }
    result = vec4(sum / weight, 1.0);
}
