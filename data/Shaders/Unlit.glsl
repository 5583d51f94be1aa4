// Colour as it is, whatever shines on it.

//include Tinted

uniform vec4 _Color; // default 1 1 1 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

#ifndef VERTEX
void main()
{
    result = vColor * _Color;
#ifdef WITH_TEXTURE
    result *= texture(_MainTexture, vTexture);
#endif
}
#endif
