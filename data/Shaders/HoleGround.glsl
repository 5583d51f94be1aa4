// The ground: calm squares or a repeated picture, open where the hole is.

//include Light

uniform vec4 _Color; // default 1 1 1 1
uniform vec4 _TileColor; // default 1 1 1 1
uniform float _TileSize; // default 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

#ifdef VERTEX
out vec3 vPoint;
out vec4 vColor;
out vec2 vTexture;

void main()
{
    vPoint = WorldPosition();
    vColor = color * tint;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(vPoint, 1.0);
}
#else
in vec3 vPoint;
in vec4 vColor;
in vec2 vTexture;
out vec4 result;

void main()
{
    vec2 fromHole = vPoint.xz - hole.xz;
    if (dot(fromHole, fromHole) < hole.w * hole.w)
        discard;
    vec3 surface = vColor.rgb;
#ifdef WITH_TEXTURE
    surface *= _Color.rgb * texture(_MainTexture, vTexture).rgb;
#else
    vec2 tile = floor(vPoint.xz / max(_TileSize, 0.001));
    surface *= mix(_Color.rgb, _TileColor.rgb, mod(tile.x + tile.y, 2.0));
#endif
    const vec3 up = vec3(0.0, 1.0, 0.0);
    vec3 light = skyColor.rgb * SkyLeft(vPoint) + sunColor.rgb * max(toSun.y, 0.0) * Sunlit(vPoint, up);
    result = vec4(surface * light, 1.0);
}
#endif
