// Rays from the middle of a round patch.

//include Ground

uniform vec4 _RayColor; // default 1 1 1 1
uniform float _Rays; // default 12

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    float turns = atan(vOnPatch.y, vOnPatch.x) * _Rays / 6.2832;
    float fromRay = (abs(fract(turns) - 0.5) - 0.25) * length(vOnPatch) * 6.2832 / _Rays;
    return mix(_Color.rgb, _RayColor.rgb, Past(fromRay));
}
#endif
