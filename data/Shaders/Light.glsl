// Sun, sky and shadows on a toy.

//include World

#ifdef FRAGMENT
uniform sampler2DShadow shadowMap;

/// 1 in the sun, less in the shadow.
float Sunlit(vec3 point, vec3 surfaceNormal)
{
    // A step away from the surface, else it would shade itself.
    vec3 raised = point + surfaceNormal * shadowTexel.y * 1.5;
    vec3 place = (worldToShadow * vec4(raised, 1.0)).xyz;
    place.z -= 0.0004;
    float texel = shadowTexel.x;
#ifdef SIMPLE
    float lit = 0.5 * (texture(shadowMap, place + vec3(texel * 0.6, texel * 0.3, 0.0))
        + texture(shadowMap, place - vec3(texel * 0.6, texel * 0.3, 0.0)));
#else
    float lit = 0.0;
    for (int y = -2; y <= 2; ++y)
        for (int x = -2; x <= 2; ++x)
            lit += texture(shadowMap, place + vec3(float(x), float(y), 0.0) * texel * 1.4);
    lit /= 25.0;
#endif
    return mix(1.0, lit, toSun.w);
}
#endif
