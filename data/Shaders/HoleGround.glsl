// The ground: calm squares or a repeated picture, open where the hole is.

//include Light

uniform vec4 _Color; // default 1 1 1 1
uniform vec4 _TileColor; // default 1 1 1 1
uniform float _TileSize; // default 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

const vec3 up = vec3(0.0, 1.0, 0.0);

#ifdef VERTEX
out vec2 vFromHole;
out vec2 vTexture; // or the place among the squares
out vec3 vShadowPlace;
out vec3 vColor;

void main()
{
    vec3 point = WorldPosition();
    vFromHole = point.xz - hole.xz;
    vShadowPlace = ShadowPlace(point, up);
    vColor = color.rgb * tint.rgb;
#ifdef WITH_TEXTURE
    vTexture = textureCoordinate;
#else
    vTexture = point.xz / max(_TileSize, 0.001);
#endif
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec2 vFromHole;
in vec2 vTexture;
in vec3 vShadowPlace;
in vec3 vColor;
out vec4 result;

void main()
{
    if (dot(vFromHole, vFromHole) < hole.w * hole.w)
        discard;
#ifdef WITH_TEXTURE
    vec3 surface = vColor * _Color.rgb * texture(_MainTexture, vTexture).rgb;
#else
    vec2 tile = step(0.5, fract(vTexture * 0.5));
    vec3 surface = vColor * (abs(tile.x - tile.y) < 0.5 ? _Color.rgb : _TileColor.rgb);
#endif
    vec3 light = skyColor.rgb * SkyLeft(vShadowPlace) + sunColor.rgb * (max(toSun.y, 0.0) * Sunlit(vShadowPlace));
    result = vec4(surface * light, 1.0);
}
#endif
