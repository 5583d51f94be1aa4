// The usual surface of a toy: colours by vertex under sun and sky.

//include Light

uniform vec4 _Color; // default 1 1 1 1
// Unless it is clear, the colour of all painted parts of the mesh.
uniform vec4 _Paint; // default 0 0 0 0
// What stands on a lower ground is not in the hole.
uniform float _GroundLevel; // default 0
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

vec3 OverGround(vec3 point)
{
    return point - vec3(0.0, _GroundLevel, 0.0);
}

#ifdef VERTEX
out vec4 vColor;
#ifdef WITH_TEXTURE
out vec2 vTexture;
#endif
#ifdef SIMPLE
// Worked out for each corner; a picture has many more pixels.
out vec3 vInShadow;
out vec3 vInSun;
out vec3 vShadowPlace;
#else
out vec3 vPoint;
out vec3 vNormal;
#endif
#ifdef OPENS_BELOW_GROUND
out vec3 vFromHole;
#endif

void main()
{
    vec3 point = WorldPosition();
#ifdef OPENS_BELOW_GROUND
    vFromHole = vec3(point.x - hole.x, point.y, point.z - hole.z);
#endif
    vec3 normal = WorldNormal();
    bool isPainted = _Paint.a > 0.0 && color.a < 0.998;
    vColor = (isPainted ? vec4(_Paint.rgb * max(color.r, max(color.g, color.b)), 1.0) : color) * tint * _Color;
#ifdef WITH_TEXTURE
    vTexture = textureCoordinate;
#endif
#ifdef SIMPLE
    vec3 over = OverGround(point);
    float left = LeftBelowGround(over.y);
    vec3 gleam = Gleam(point, normal);
    vInShadow = mix(deepColor * (0.4 + vColor.rgb), vColor.rgb * Ambient(over, normal) + gleam * 0.4, left);
    vInSun = (vColor.rgb * Sunshine(normal) + gleam * 0.6) * left * ThroughOpening(over) * Foot(over, normal);
    vShadowPlace = ShadowPlace(point, normal);
#else
    vPoint = point;
    vNormal = normal;
#endif
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec4 vColor;
#ifdef WITH_TEXTURE
in vec2 vTexture;
#endif
#ifdef SIMPLE
in vec3 vInShadow;
in vec3 vInSun;
in vec3 vShadowPlace;
#else
in vec3 vPoint;
in vec3 vNormal;
#endif
#ifdef OPENS_BELOW_GROUND
in vec3 vFromHole;
#endif
out vec4 result;

void main()
{
#ifdef OPENS_BELOW_GROUND
    if (vFromHole.y < 0.0 && length(vFromHole.xz) < hole.w * openBelowGround)
        discard;
#endif
#ifdef SIMPLE
    result = vec4(vInShadow + vInSun * Sunlit(vShadowPlace), vColor.a);
#ifdef WITH_TEXTURE
    result *= texture(_MainTexture, vTexture);
#endif
#else
    vec4 surface = vColor;
#ifdef WITH_TEXTURE
    surface *= texture(_MainTexture, vTexture);
#endif
    vec3 normal = normalize(vNormal);
    vec3 over = OverGround(vPoint);
    float sunlit = Sunlit(ShadowPlace(vPoint, normal)) * ThroughOpening(over) * Foot(over, normal);
    vec3 light = surface.rgb * (Ambient(over, normal) + Sunshine(normal) * sunlit)
        + Gleam(vPoint, normal) * (0.4 + 0.6 * sunlit);
    result = vec4(mix(deepColor * (0.4 + surface.rgb), light, LeftBelowGround(over.y)), surface.a);
#endif
}
#endif
