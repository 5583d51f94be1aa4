// Slabs, cobbles or planks: each has a shade of its own between two colours, and joints run between them.

//include Ground

uniform vec4 _TileColor; // default 1 1 1 1
uniform vec4 _JointColor; // default 0.5 0.5 0.5 1
uniform vec2 _TileSize; // default 1 1
// The part of a tile by which each row is moved against the one before.
uniform float _Shift; // default 0.5

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    vec2 among = place / _TileSize;
    among.x += floor(among.y) * _Shift;
    vec2 toJoint = (0.5 - abs(fract(among) - 0.5)) * _TileSize;
    vec3 tile = mix(_Color.rgb, _TileColor.rgb, Chance(floor(among)));
    return mix(_JointColor.rgb, tile, Past(min(toJoint.x, toJoint.y) - 0.02));
}
#endif
