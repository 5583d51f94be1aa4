// Sun, sky and shadows on a toy.

//include World

/// What the sky and the ground give to a surface.
vec3 Ambient(vec3 point, vec3 normal)
{
    vec3 light = mix(groundColor.rgb, skyColor.rgb, normal.y * 0.5 + 0.5);
    // Things stand in each other's way near the ground; what looks up is free all the same.
    float nearGround = 1.0 - clamp(point.y * 1.6, 0.0, 1.0);
    return light * (1.0 - 0.38 * nearGround * nearGround * (1.0 - 0.75 * max(normal.y, 0.0)));
}

/// What is left of the sun low on the sides of a thing: a dark foot sets it on the ground.
float Foot(vec3 point, vec3 normal)
{
    return 1.0 - 0.6 * clamp(1.0 - abs(point.y) * 4.0, 0.0, 1.0) * (1.0 - max(normal.y, 0.0));
}

/// What the sun gives to a surface that nothing shades. Softer than in nature: the light wraps round.
vec3 Sunshine(vec3 normal)
{
    float facing = clamp((dot(normal, toSun.xyz) + 0.15) / 1.15, 0.0, 1.0);
    return sunColor.rgb * facing;
}

/// A faint light edge where a surface turns away, and a soft gleam.
vec3 Gleam(vec3 point, vec3 normal)
{
    vec3 eye = ToCamera(point);
    float edge = 1.0 - clamp(dot(normal, eye), 0.0, 1.0);
    float shine = max(dot(normal, normalize(eye + toSun.xyz)), 0.0);
    shine *= shine;
    shine *= shine;
    shine *= shine;
    shine *= shine;
    return skyColor.rgb * (edge * edge * edge * 0.28 * (0.4 + 0.6 * max(normal.y, 0.0)))
        + sunColor.rgb * (shine * shine * 0.16);
}

// How wide all that lies below the ground is open for the hole, in its radii: to just behind the hole's own wall.
const float openBelowGround = 1.04;

/// How much light is left below the ground: 1 at the top.
float LeftBelowGround(float height)
{
    return exp(min(height, 0.0) * 0.62);
}

const vec3 deepColor = vec3(0.030, 0.018, 0.075);

/// Where to look a point up in the shadow map: a step away from the surface, else it would shade itself.
vec3 ShadowPlace(vec3 point, vec3 normal)
{
    vec3 place = (worldToShadow * vec4(point + normal * shadowTexel.y * 1.6, 1.0)).xyz;
    place.z -= 0.0003;
    return place;
}

/// Into the hole the sun comes only through its opening.
float ThroughOpening(vec3 point)
{
    vec2 entry = point.xz - toSun.xz * (point.y / max(toSun.y, 0.1));
    float soft = 0.04 - point.y * 0.12;
    float open = 1.0 - smoothstep(hole.w - soft, hole.w + soft, distance(entry, hole.xz));
    return point.y < -0.001 ? mix(1.0, open, toSun.w) : 1.0;
}

#ifdef FRAGMENT
uniform sampler2DShadow shadowMap;

/// 1 in the sun, less in the shadow. `place`: see above.
float Sunlit(vec3 place)
{
#ifdef SIMPLE
    float lit = texture(shadowMap, place);
#else
    float texel = shadowTexel.x;
    float lit = 0.0;
    for (int y = -2; y <= 2; ++y)
        for (int x = -2; x <= 2; ++x)
            lit += texture(shadowMap, place + vec3(float(x), float(y), 0.0) * texel * 1.5);
    lit /= 25.0;
#endif
    return mix(1.0, lit, toSun.w);
}

/// How much of the sky the ground sees: things that stand near take some away.
float SkyLeft(vec3 place)
{
#ifdef SIMPLE
    return 1.0;
#else
    float reach = 0.34 * shadowTexel.x / shadowTexel.y;
    float open = 0.0;
    // Turned differently for each pixel: a fine grain that nobody sees instead of rings that everybody sees.
    float turn = 6.2832 * fract(52.9829 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
    for (int i = 0; i < 16; ++i) {
        // Spread evenly over a disc.
        float angle = turn + float(i) * 2.39996;
        open += texture(shadowMap, place + vec3(cos(angle), sin(angle), 0.0) * reach * sqrt((float(i) + 0.5) / 16.0));
    }
    return 0.72 + 0.28 * open / 16.0;
#endif
}
#endif
