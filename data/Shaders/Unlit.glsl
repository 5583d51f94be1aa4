// Colour as it is, whatever shines on it.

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
#endif
}
#endif
