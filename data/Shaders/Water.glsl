// A pond: light ripples that wander over it, open where the hole is.

//include Light

uniform vec4 _Color; // default 0.3 0.7 0.9 1
uniform vec4 _WaveColor; // default 1 1 1 1

const vec3 up = vec3(0.0, 1.0, 0.0);

#ifdef VERTEX
out vec2 vPlace;
out vec3 vShadowPlace;

void main()
{
    vec3 point = WorldPosition();
    vPlace = point.xz;
    vShadowPlace = ShadowPlace(point, up);
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec2 vPlace;
in vec3 vShadowPlace;
out vec4 result;

void main()
{
    if (distance(vPlace, hole.xz) < hole.w)
        discard;
    float swell = sin(vPlace.x * 2.3 + time.x * 0.9);
    float wave = sin(vPlace.y * 6.0 + swell * 1.3 + time.x * 0.7) * sin(vPlace.x * 1.7 - vPlace.y * 0.9 - time.x * 0.5);
    vec3 surface = mix(_Color.rgb, _WaveColor.rgb, smoothstep(0.72, 0.8, wave) * 0.7 + wave * 0.1);
    vec3 light = skyColor.rgb + sunColor.rgb * (max(toSun.y, 0.0) * Sunlit(vShadowPlace));
    result = vec4(surface * light, 1.0);
}
#endif
