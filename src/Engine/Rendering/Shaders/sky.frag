in vec2 at;
out vec4 result;
uniform mat4 FromScreen;

void main()
{
    vec4 far = FromScreen * vec4(at * 2.0 - 1.0, 1.0, 1.0);
    result = vec4(air(normalize(far.xyz / far.w - CameraPosition)), 1.0);
}
