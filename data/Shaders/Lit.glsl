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
out vec2 vTexture;

void main()
{
    vPoint = WorldPosition();
    vNormal = WorldNormal();
    vColor = color * tint * _Color;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(vPoint, 1.0);
}
#else
in vec3 vPoint;
in vec3 vNormal;
in vec4 vColor;
in vec2 vTexture;
out vec4 result;

void main()
{
    vec3 normal = normalize(vNormal);
    vec4 surface = vColor;
#ifdef WITH_TEXTURE
    surface *= texture(_MainTexture, vTexture);
#endif
    float facing = max((dot(normal, toSun.xyz) + 0.2) / 1.2, 0.0);
    vec3 light = mix(groundColor.rgb, skyColor.rgb, normal.y * 0.5 + 0.5);
    light += sunColor.rgb * facing * Sunlit(vPoint, normal);
    result = vec4(surface.rgb * light, surface.a);
}
#endif
