// Snow that a height map presses in, for the plane of a `DeformableGround`. `SnowStamp` tells what the map holds.

#define BENDS
//include Ground

uniform sampler2D _HeightMap;
uniform vec4 _DriftColor; // default 1 1 1 1
uniform vec4 _TrailColor; // default 0.5 0.6 0.9 1
uniform float _TrailDepth; // default 0.1

/// The map covers the square from -2 to 82.
vec2 Pressed(vec2 place)
{
    return textureLod(_HeightMap, (place + 2.0) / 84.0, 0.0).rg;
}

#ifdef VERTEX
vec3 Bent()
{
    // The outermost corners go far out, so that the plane has no edge in any window.
    vec2 outwards = step(0.999, textureCoordinate) - step(textureCoordinate, vec2(0.001));
    float depth = smoothstep(0.45, 0.8, Pressed(position.xz + vec2(row0.w, row2.w)).x) * _TrailDepth;
    return position + (outwards == vec2(0.0) ? vec3(0.0, -depth, 0.0) : vec3(outwards.x * 30.0, 0.0, outwards.y * 4.0));
}
#else
vec3 Surface(vec2 place)
{
    float drift = Swing(dot(place, vec2(0.12, 0.3)) + 0.25 * Swing(dot(place, vec2(0.2, -0.07))));
    vec3 snow = mix(_Color.rgb, _DriftColor.rgb, 0.5 + 0.5 * drift);

    vec2 map = Pressed(place);
    float toLight = 2.0 * map.y / max(map.x, 0.01) - 1.0;
    float inTrail = clamp((map.x - 0.46) * 14.0, 0.0, 1.0);
    // The snow that was pushed aside lies in a bright bank, and shades the trail on the side of the sun.
    float bank = clamp(1.0 - abs(map.x - 0.38) * 5.0, 0.0, 1.0);
    float wall = clamp((0.85 - map.x) * 3.0, 0.0, 1.0);
    return mix(snow + bank * 0.09, _TrailColor.rgb * (1.0 - wall * (0.07 + 0.13 * toLight)), inTrail);
}
#endif
