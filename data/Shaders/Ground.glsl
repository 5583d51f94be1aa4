// What all patterned grounds share: sun and shadow, the opening of the hole, and the rim of a patch.
// Whoever includes it writes `Surface`. That runs for nearly every pixel of the screen, so keep it short.

//include Light

uniform vec4 _Color; // default 1 1 1 1
// How far below its mesh it is drawn: what lies round a level lies lower.
uniform float _Depth; // default 0
uniform vec4 _RimColor; // default 1 1 1 1
uniform float _RimWidth; // default 0
uniform float _CornerRadius; // default 0
// From `PatchRim`: half the patch's width and depth, and 1 for a disc.
uniform vec4 _Outline; // default 0 0 0 0

#ifdef VERTEX
out vec2 vPlace;
out vec2 vOnPatch;
out vec3 vShadowPlace;

void main()
{
    vec3 point = WorldPosition() - vec3(0.0, _Depth, 0.0);
    vPlace = point.xz;
    vOnPatch = position.xz;
    vShadowPlace = ShadowPlace(point, vec3(0.0, 1.0, 0.0));
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec2 vPlace;
in vec2 vOnPatch;
in vec3 vShadowPlace;
out vec4 result;

/// The colour at a place of the world.
vec3 Surface(vec2 place);

/// From 0 to 1, always the same for the same whole numbers.
float Chance(vec2 cell)
{
    vec2 mixed = fract(cell * vec2(0.3183, 0.3679) + vec2(0.71, 0.113)) * 17.0;
    return fract(mixed.x * mixed.y * (mixed.x + mixed.y));
}

/// Nearly a sine that comes again after 1, at a fraction of its cost.
float Swing(float along)
{
    float saw = fract(along) * 2.0 - 1.0;
    return 4.0 * saw * (1.0 - abs(saw));
}

/// From 0 to 1 where `beyond` passes 0, over about two pixels.
float Past(float beyond)
{
    return clamp(beyond * 45.0 + 0.5, 0.0, 1.0);
}

/// How far inside the patch's edge this point lies. The edge is a little inside the mesh, whose corners would show.
float InsidePatch()
{
    float corner = min(_CornerRadius + _Outline.z * _Outline.x, min(_Outline.x, _Outline.y));
    vec2 beyond = abs(vOnPatch) - _Outline.xy + corner;
    return corner - length(max(beyond, 0.0)) - min(max(beyond.x, beyond.y), 0.0) - 0.04 * _Outline.z;
}

void main()
{
    vec2 fromHole = vPlace - hole.xz;
    float open = hole.w * mix(1.0, openBelowGround, _Depth);
    if (dot(fromHole, fromHole) < open * open)
        discard;
    vec3 surface = Surface(vPlace);
    if (_RimWidth > 0.0) {
        float inside = InsidePatch();
        if (inside < 0.0)
            discard;
        // A dark foot outside and a shade inside make the rim look raised.
        surface *= 0.8 + 0.2 * clamp((inside - _RimWidth) * 7.0, 0.0, 1.0);
        surface = mix(_RimColor.rgb * (0.66 + 0.34 * Past(inside - 0.04)), surface, Past(inside - _RimWidth));
    }
    vec3 light = skyColor.rgb * SkyLeft(vShadowPlace) + sunColor.rgb * (max(toSun.y, 0.0) * Sunlit(vShadowPlace));
    result = vec4(surface * light, 1.0);
}
#endif
