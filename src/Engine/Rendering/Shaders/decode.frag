// Decodes a picture of linear light: the color, and in alpha the square root of its strength.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;

void main()
{
    vec4 code = textureLod(Picture, at, 0.0);
    result = vec4(code.rgb * (code.a * code.a * 16.0), 1.0);
}
