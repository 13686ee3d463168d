// Draws the interface over the frame, pixel by pixel. Its colors are premultiplied by alpha, and its first row is the top one.
out vec4 result;
uniform sampler2D Picture;

void main()
{
    ivec2 place = ivec2(gl_FragCoord.xy);
    result = texelFetch(Picture, ivec2(place.x, textureSize(Picture, 0).y - 1 - place.y), 0);
}
