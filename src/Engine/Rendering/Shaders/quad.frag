// A picture whose colors are already multiplied by their alpha.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform float Alpha;

void main()
{
    result = texture(Picture, at) * Alpha;
}
