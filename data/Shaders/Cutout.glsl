// A soft disc in the colour of its corners, drawn into the mask of a cut-out surface.

//include World

#ifdef VERTEX
out vec4 vColor;
out vec2 vFromMiddle;

void main()
{
    vColor = color;
    vFromMiddle = textureCoordinate * 2.0 - 1.0;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
}
#else
in vec4 vColor;
in vec2 vFromMiddle;
out vec4 result;

void main()
{
    result = vec4(vColor.rgb, vColor.a * (1.0 - smoothstep(0.86, 1.0, length(vFromMiddle))));
}
#endif
