// Copies a picture at any size. Some drivers have a much faster path for a shader as simple as this.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;

void main()
{
    result = texture(Picture, at);
}
