// A single triangle that covers the whole picture.
out vec2 at;

void main()
{
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(at * 2.0 - 1.0, SCREEN_DEPTH, 1.0);
#ifdef TOP_FIRST
    // The picture that is read begins with its top row.
    at.y = 1.0 - at.y;
#endif
}
