// A soft disc, or a soft rectangle with round corners, drawn into the mask of a cut-out surface.

//include World

uniform float _Aspect; // of the screen that the mask is for: width by height

#ifdef VERTEX
out vec4 vColor;
out vec2 vFromMiddle;
flat out vec2 vHalfSize; // of a rectangle, in heights of the screen; 0 for a disc

void main()
{
    // Only a disc's mesh shows the whole texture.
    bool isDisc = distance(textureCoordinate, vec2(0.5)) > 0.1;
    vColor = color;
    vFromMiddle = position.xy * 2.0;
    vHalfSize = isDisc ? vec2(0.0) : vec2(row0.x * _Aspect, row1.y) * 0.5;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
}
#else
in vec4 vColor;
in vec2 vFromMiddle;
flat in vec2 vHalfSize;
out vec4 result;

const float Edge = 0.012; // as soft as a few pixels of the mask

float Disc()
{
    return 1.0 - smoothstep(0.86, 1.0, length(vFromMiddle));
}

float RoundedRectangle()
{
    float radius = 0.7 * min(vHalfSize.x, vHalfSize.y);
    vec2 beyond = (abs(vFromMiddle) - 1.0) * vHalfSize + radius;
    float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
    return 1.0 - smoothstep(-Edge, 0.0, outside);
}

void main()
{
    result = vec4(vColor.rgb, vColor.a * (vHalfSize == vec2(0.0) ? Disc() : RoundedRectangle()));
}
#endif
