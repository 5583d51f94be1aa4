// A pond or a sea: light ripples wander over it.

//include Ground

uniform vec4 _WaveColor; // default 1 1 1 1

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    float swell = Swing(place.x * 0.37 + time.x * 0.14);
    float wave = Swing(place.y * 0.8 + swell * 0.2 + time.x * 0.11) * Swing(dot(place, vec2(0.27, -0.14)) - time.x * 0.08);
    return mix(_Color.rgb, _WaveColor.rgb, smoothstep(0.74, 0.8, wave) * 0.7 + wave * 0.12);
}
#endif
