// A particle that lies flat on the ground as a ring round the hole. Its size is how far it reaches beyond the rim.

//include World

uniform float _Width; // default 0.3

#ifdef VERTEX
out vec4 vColor;
out vec2 vOffset;
out float vRadius;

void main()
{
    vColor = color * tint;
    vRadius = hole.w + length(row0.xyz);
    vOffset = position.xy * 2.0 * vRadius;
    gl_Position = worldToClip * vec4(row0.w + vOffset.x, row1.w, row2.w + vOffset.y, 1.0);
}
#else
in vec4 vColor;
in vec2 vOffset;
in float vRadius;
out vec4 result;

void main()
{
    // Sharp outside, fading towards the hole.
    float inside = vRadius - length(vOffset);
    float strength = smoothstep(0.0, 0.03, inside) * (1.0 - smoothstep(0.25 * _Width, _Width, inside));
    if (strength <= 0.0)
        discard;
    result = vec4(vColor.rgb, vColor.a * strength);
}
#endif
