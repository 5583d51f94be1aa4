// Letters, from a texture that holds the distance to their edge in its alpha.

//include Flat

#ifdef FRAGMENT
void main()
{
    result = vec4(vColor.rgb, vColor.a * Unmasked());
#ifdef WITH_TEXTURE
    float inside = texture(_MainTexture, vTexture).a - vEdge;
    // One pixel of the screen wide, whatever the size.
    float softness = max(length(vec2(dFdx(inside), dFdy(inside))) * 0.7, 0.0001);
    result.a *= smoothstep(-softness, softness, inside);
#endif
}
#endif
