// Pictures and plain shapes of the interface.

//include Flat

#ifdef FRAGMENT
void main()
{
    result = vec4(vColor.rgb, vColor.a * Unmasked());
#ifdef WITH_TEXTURE
    result *= texture(_MainTexture, vTexture);
#endif
}
#endif
