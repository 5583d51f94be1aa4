// A particle that presses the snow in, as wide as its size says; drawn into the height map from above.
// Red is the depth: 0.5 on the stamp's edge, and even on both sides of it, so that the edge stays smooth between the
// map's coarse pixels. Green is that times how much this side lies towards the sun. The deepest stamp wins.

//include World

const float margin = 0.5;
const vec2 towardsSun = vec2(-0.62, -0.79);

#ifdef VERTEX
out vec2 vOffset;
out float vRadius;

void main()
{
    vRadius = length(row0.xyz);
    vOffset = position.xy * 2.0 * (vRadius + margin);
    gl_Position = worldToClip * vec4(row0.w + vOffset.x, 0.0, row2.w + vOffset.y, 1.0);
}
#else
in vec2 vOffset;
in float vRadius;
out vec4 result;

void main()
{
    float away = length(vOffset);
    float depth = clamp(0.5 + 0.5 * (vRadius - away) / margin, 0.0, 1.0);
    result = vec4(depth, depth * (0.5 + 0.5 * dot(vOffset, towardsSun) / max(away, 0.2)), 0.0, 1.0);
    gl_FragDepth = 1.0 - depth;
}
#endif
