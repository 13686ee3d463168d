// A rectangle of the picture: left, bottom, right, top from -1 to 1.
uniform vec4 Edges;
out vec2 at;

void main()
{
    at = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(mix(Edges.xy, Edges.zw, at), 0.0, 1.0);
    at.y = 1.0 - at.y;
}
