// Ice with the traces of skates, and in it the picture of a `MirrorCamera`.

//include Ground

uniform sampler2D _Reflection;
uniform vec4 _SheenColor; // default 1 1 1 1
uniform float _Strength; // default 0.5

#ifdef FRAGMENT
vec3 Surface(vec2 place)
{
    vec4 seen = worldToClip * vec4(place.x, 0.0, place.y, 1.0);
    vec4 image = textureLod(_Reflection, seen.xy / seen.w * vec2(-0.5, 0.5) + 0.5, 0.0);

    // The sheen lies on the screen, so it glides over the ice as the camera moves.
    float sheen = 0.5 + 0.5 * Swing(dot(seen.xy / seen.w, vec2(0.6, 1.5)));
    float traces = abs(Swing(length(vOnPatch - vec2(0.7, 0.3)) * 0.4) + Swing(length(vOnPatch + vec2(1.1, 0.6)) * 0.23));
    vec3 ice = mix(_Color.rgb, _SheenColor.rgb, 0.45 * sheen + 0.4 * clamp(1.0 - traces * 14.0, 0.0, 1.0));
    // A mirror shows undersides, which are dark.
    return ice * (1.0 - image.a * _Strength) + image.rgb * (_Strength * 1.35);
}
#endif
