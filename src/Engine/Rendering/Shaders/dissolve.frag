// Fades one picture into another, each with its own transparency.
in vec2 at;
out vec4 result;
uniform sampler2D Picture;
uniform sampler2D Coming;
uniform float Share;

void main()
{
    result = mix(texture(Picture, at), texture(Coming, at), Share);
}
