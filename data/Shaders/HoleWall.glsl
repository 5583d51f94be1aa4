// The inside of the hole: lit at the rim, soon dark.

//include Light

uniform vec4 _Color; // default 0.64 0.57 0.76 1

#ifdef VERTEX
out vec3 vPoint;
out vec3 vNormal;

void main()
{
    vPoint = WorldPosition();
    vNormal = WorldNormal();
    gl_Position = worldToClip * vec4(vPoint, 1.0);
}
#else
in vec3 vPoint;
in vec3 vNormal;
out vec4 result;

void main()
{
    vec3 normal = normalize(vNormal);
    vec3 light = _Color.rgb * (mix(groundColor.rgb, skyColor.rgb, 0.6) + Sunshine(normal) * (Sunlit(ShadowPlace(vPoint, normal)) * ThroughOpening(vPoint) * 0.7));
    result = vec4(mix(deepColor, light, LeftBelowGround(vPoint.y)), 1.0);
}
#endif
