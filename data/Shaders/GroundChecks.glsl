// Woven cloth: coloured threads run both ways, and are darkest where they cross.

//include Ground

uniform vec4 _ThreadColor; // default 1 0 0 1
uniform float _TileSize; // default 0.5

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    vec2 fromThread = (abs(fract(vOnPatch * 0.5 / _TileSize) - 0.5) - 0.25) * 2.0 * _TileSize;
    return mix(_Color.rgb, _ThreadColor.rgb, 0.42 * (Past(fromThread.x) + Past(fromThread.y)));
}
#endif
