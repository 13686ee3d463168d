// A picture as it is, at any size. Some drivers do something as plain as this by much quicker ways.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;

void main()
{
    result = texture(Picture, at);
}
