// Only the shape, for the shadow map.
#define UNLIT
void look(in Corner corner, inout Looks looks)
{
}
