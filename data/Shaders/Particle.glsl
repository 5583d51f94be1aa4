// A particle: its picture, or a soft spot.

//include World

uniform vec4 _Color; // default 1 1 1 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

#ifdef VERTEX
out vec4 vColor;
out vec2 vTexture;

void main()
{
    vColor = color * tint * _Color;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
}
#else
in vec4 vColor;
in vec2 vTexture;
out vec4 result;

void main()
{
    result = vColor;
#ifdef WITH_TEXTURE
    result *= texture(_MainTexture, vTexture);
#else
    result.a *= 1.0 - smoothstep(0.55, 1.0, length(vTexture * 2.0 - 1.0));
#endif
}
#endif
