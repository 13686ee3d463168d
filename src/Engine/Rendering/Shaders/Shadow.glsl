// Only a shape, for the sun's shadow map.
#define UNLIT
void look(in Corner corner, inout Looks looks)
{
}
