// Blurs a picture vertically, as rough wet ground does with reflected lights.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform float Step;

vec3 row(float away)
{
    return textureLod(Picture, at + vec2(0.0, away * Step), 0.0).rgb;
}

void main()
{
    // A Gaussian blur over thirteen pixels. All lookups but the middle one are between two pixels and average them.
    vec3 sum = row(0.0) * 0.126 + (row(-1.466) + row(1.466)) * 0.2257 + (row(-3.422) + row(3.422)) * 0.1454
        + (row(-5.379) + row(5.379)) * 0.0659;
    result = vec4(sum, 1.0);
}
