// The funnel of a whirlpool, with arms of foam. Its mesh is round, has its rim at height 0 and reaches down to -1,
// where it is bent towards `_EndPoint`. The pond would hide it, so each corner is drawn where the eye sees it on the water.

//include Light

// Straight down for one that no `Vortex` tells.
uniform vec4 _EndPoint; // default 0 0 0 1
uniform float _Radius; // default 1
uniform vec4 _Color; // default 0.1 0.6 0.9 1
uniform vec4 _DeepColor; // default 0 0 0.3 1
uniform vec4 _FoamColor; // default 1 1 1 1

#ifdef VERTEX
out vec2 vOnFunnel;
out vec2 vPlace;
out vec2 vFromMiddle;
out vec3 vShadowPlace;

void main()
{
    vec3 middle = vec3(row0.w, row1.w, row2.w);
    float down = -position.y;
    vec3 tip = mix(_EndPoint.xyz - middle, vec3(0.0, -1.5, 0.0), _EndPoint.w) + 0.15 * vec3(sin(time.x * 2.0), 0.0, cos(time.x * 2.0));
    vec3 point = middle + vec3(position.x, 0.0, position.z) * _Radius + tip * vec3(down * down, down, down * down);

    // What lies deeper stays a little lower, and so behind the near side.
    float water = middle.y + 0.02 - 0.012 * down;
    vec3 toEye = ToCamera(point);
    point += toEye * ((water - point.y) / max(toEye.y, 0.1));

    vOnFunnel = position.xz;
    vPlace = point.xz;
    vFromMiddle = (point.xz - middle.xz) / _Radius;
    vShadowPlace = ShadowPlace(point, vec3(0.0, 1.0, 0.0));
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec2 vOnFunnel;
in vec2 vPlace;
in vec2 vFromMiddle;
in vec3 vShadowPlace;
out vec4 result;

void main()
{
    float away = length(vOnFunnel);
    // Five arms that wind inwards and turn clockwise; 0 in the middle of one, 1 between two.
    float turns = atan(vOnFunnel.y, vOnFunnel.x) * (5.0 / 6.2832) - sqrt(away) * 5.5 + time.x * 0.9;
    float fromArm = abs(fract(turns) * 2.0 - 1.0);

    // At the rim only the tips of the arms are left, so the funnel has no edge on the pond.
    vec2 fromHole = vPlace - hole.xz;
    if (dot(fromHole, fromHole) < hole.w * hole.w || dot(vFromMiddle, vFromMiddle) > 1.0 || fromArm > (0.99 - away) * 4.0)
        discard;
    vec3 water = mix(_DeepColor.rgb, _Color.rgb, smoothstep(0.02, 0.85, away + 0.12 * (fromArm - 0.5)));
    float foam = (1.0 - smoothstep(0.17, 0.23, fromArm)) * smoothstep(0.03, 0.4, away);
    vec3 light = skyColor.rgb + sunColor.rgb * (max(toSun.y, 0.0) * Sunlit(vShadowPlace));
    result = vec4(mix(water, _FoamColor.rgb, foam) * light, 1.0);
}
#endif
