// A flat ring that fills up with progress. The picture coordinate runs once round it.

//include World

uniform vec4 _Color; // default 1 1 1 1
uniform vec4 _BackColor; // default 1 1 1 0
uniform float _Progress; // default 1

#ifdef VERTEX
out vec4 vColor;
out vec2 vTexture;

void main()
{
    vColor = color * tint;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
}
#else
in vec4 vColor;
in vec2 vTexture;
out vec4 result;

void main()
{
    // Smoothed edges sample a little beyond the end, which would leave a seam in a full ring.
    result = vColor * (min(vTexture.y, 1.0) <= _Progress && _Progress > 0.0 ? _Color : _BackColor);
    if (result.a < 0.01)
        discard;
}
#endif
