// Hands the colour and the picture coordinate of each corner on to the pixels.

//include World

#ifdef VERTEX
out vec4 vColor;
out vec2 vTexture;

void main()
{
    vColor = color * tint;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
#ifdef IN_FRONT
    gl_Position.z = -0.999 * gl_Position.w;
#endif
}
#else
in vec4 vColor;
in vec2 vTexture;
out vec4 result;
#endif
