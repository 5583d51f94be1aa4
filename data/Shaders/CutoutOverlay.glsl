// Shades the screen by the mask of a cut-out surface: fully where that is dark grey, not at all where it is white.

//include Flat

#ifdef FRAGMENT
const float Uncut = 0.2;

void main()
{
    result = vColor;
#ifdef WITH_TEXTURE
    result.a *= (1.0 - texture(_MainTexture, vTexture).r) / (1.0 - Uncut);
#endif
}
#endif
