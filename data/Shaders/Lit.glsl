// The usual surface of a toy: colours by vertex under sun and sky.

//include Light

uniform vec4 _Color; // default 1 1 1 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

#ifdef VERTEX
out vec3 vPoint;
out vec3 vNormal;
out vec4 vColor;
#ifdef WITH_TEXTURE
out vec2 vTexture;
#endif
#ifdef SIMPLE
out vec3 vAmbient;
out vec3 vSunshine;
out vec3 vGleam;
#endif

void main()
{
    vPoint = WorldPosition();
    vNormal = WorldNormal();
    vColor = color * tint * _Color;
#ifdef WITH_TEXTURE
    vTexture = textureCoordinate;
#endif
#ifdef SIMPLE
    vAmbient = Ambient(vPoint, vNormal);
    vSunshine = Sunshine(vNormal);
    vGleam = Gleam(vPoint, vNormal);
#endif
    gl_Position = worldToClip * vec4(vPoint, 1.0);
}
#else
in vec3 vPoint;
in vec3 vNormal;
in vec4 vColor;
#ifdef WITH_TEXTURE
in vec2 vTexture;
#endif
#ifdef SIMPLE
in vec3 vAmbient;
in vec3 vSunshine;
in vec3 vGleam;
#endif
out vec4 result;

void main()
{
    vec4 surface = vColor;
#ifdef WITH_TEXTURE
    surface *= texture(_MainTexture, vTexture);
#endif
#ifdef SIMPLE
    float sunlit = Sunlit(vPoint, vNormal);
    vec3 light = surface.rgb * (vAmbient + vSunshine * sunlit) + vGleam * (0.4 + 0.6 * sunlit);
#else
    vec3 normal = normalize(vNormal);
    float sunlit = Sunlit(vPoint, normal);
    vec3 light = surface.rgb * (Ambient(vPoint, normal) + Sunshine(normal) * sunlit)
        + Gleam(vPoint, normal) * (0.4 + 0.6 * sunlit);
#endif
    result = vec4(mix(deepColor * (0.4 + surface.rgb), light, LeftBelowGround(vPoint.y)), surface.a);
}
#endif
