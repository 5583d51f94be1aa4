// A particle: its picture, or a soft spot.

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
#else
    result.a *= 1.0 - smoothstep(0.55, 1.0, length(vTexture * 2.0 - 1.0));
#endif
}
#endif
