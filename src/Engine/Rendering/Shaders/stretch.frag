// Draws a picture out upwards and downwards, as rough wet ground does with lights.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform float Step;

void main()
{
    vec3 sum = vec3(0.0);
    float weight = 0.0;
    for (int i = -7; i <= 7; i++)
    {
        float share = exp(-float(i * i) * 0.045);
        sum += textureLod(Picture, at + vec2(0.0, float(i) * Step), 0.0).rgb * share;
        weight += share;
    }
    result = vec4(sum / weight, 1.0);
}
