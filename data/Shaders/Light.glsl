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

/// How much light is left below the ground: 1 at the top.
float LeftBelowGround(float height)
{
    return exp(min(height, 0.0) * 0.62);
}

const vec3 deepColor = vec3(0.150, 0.110, 0.235);

#ifdef FRAGMENT
uniform sampler2DShadow shadowMap;

/// 1 in the sun, less in the shadow.
float Sunlit(vec3 point, vec3 surfaceNormal)
{
    // A step away from the surface, else it would shade itself.
    vec3 raised = point + surfaceNormal * shadowTexel.y * 1.6;
    vec3 place = (worldToShadow * vec4(raised, 1.0)).xyz;
    place.z -= 0.0003;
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
    // Into the hole the sun comes only through its opening.
    if (point.y < -0.001) {
        vec2 entry = point.xz - toSun.xz * (point.y / max(toSun.y, 0.1));
        float soft = 0.04 - point.y * 0.12;
        lit *= 1.0 - smoothstep(hole.w - soft, hole.w + soft, distance(entry, hole.xz));
    }
    return mix(1.0, lit, toSun.w);
}

/// How much of the sky the ground sees: things that stand near take some away.
float SkyLeft(vec3 point)
{
#ifdef SIMPLE
    return 1.0;
#else
    vec3 place = (worldToShadow * vec4(point, 1.0)).xyz;
    place.z -= 0.0006;
    float reach = 0.34 * shadowTexel.x / shadowTexel.y;
    float open = 0.0;
    for (int i = 0; i < 16; ++i) {
        // Spread evenly over a disc.
        float angle = float(i) * 2.39996;
        open += texture(shadowMap, place + vec3(cos(angle), sin(angle), 0.0) * reach * sqrt((float(i) + 0.5) / 16.0));
    }
    return 0.72 + 0.28 * open / 16.0;
#endif
}
#endif
