// A plant whose tips sway with the gusts that run over the level.

#define BENDS
//include Lit

#ifdef VERTEX
vec3 Bent()
{
    vec3 wind = vec3(0.3, 0.0, 0.12) * sin(time.x * 2.2 - row0.w * 0.9 - row2.w * 0.5);
    return position + (row0.xyz * wind.x + row2.xyz * wind.z) * (position.y * position.y);
}
#endif
