// Pictures and plain shapes of the interface.

//include Flat

#ifdef FRAGMENT
void main()
{
    result = vColor;
#ifdef WITH_TEXTURE
    result *= texture(_MainTexture, vTexture);
#endif
}
#endif
