in vec2 at;
in vec4 atColor;
flat in float atForm;

out vec4 result;
uniform sampler2D Picture;

void main()
{
    float inside = max(1.0 - dot(at, at), 0.0);
    vec4 shape;
    if (atForm < 0.5) shape = vec4(inside * inside * inside * inside);
    else if (atForm < 1.5) shape = vec4(inside * inside);
    else if (atForm < 2.5)
    {
        shape = texture(Picture, vec2(at.x, -at.y) * 0.5 + 0.5);
        shape.rgb *= shape.a;
    }
    else shape = vec4((1.0 - abs(at.x)) * (1.0 - at.y * at.y));
    result = atColor * shape;
}
