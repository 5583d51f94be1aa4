// Depth as the sun sees it.

//include World

#ifdef VERTEX
void main()
{
    gl_Position = worldToShadow * vec4(WorldPosition(), 1.0);
}
#else
void main()
{
}
#endif
