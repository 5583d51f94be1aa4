// Blurs a picture: pass 0 across, pass 1 upwards.

//include World

uniform sampler2D _MainTexture;
// In pixels of the picture.
uniform float _Radius; // default 1

#ifdef VERTEX
out vec2 vTexture;

void main()
{
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(WorldPosition(), 1.0);
}
#else
in vec2 vTexture;
out vec4 result;

void main()
{
    vec2 pixel = 1.0 / vec2(textureSize(_MainTexture, 0));
    vec2 aside = (PASS == 0 ? vec2(pixel.x, 0.0) : vec2(0.0, pixel.y)) * _Radius;
    // Held inside, or the opposite edge would show. A look between two pixels takes both.
    result = texture(_MainTexture, vTexture) * 0.36
        + texture(_MainTexture, max(vTexture - aside, 0.5 * pixel)) * 0.32
        + texture(_MainTexture, min(vTexture + aside, 1.0 - 0.5 * pixel)) * 0.32;
}
#endif
