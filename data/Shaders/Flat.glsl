// Flat things that come with their corners in the world.

//include Common

uniform vec4 _Color; // default 1 1 1 1
#ifdef WITH_TEXTURE
uniform sampler2D _MainTexture;
#endif

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 textureCoordinate;
layout(location = 8) in float edge;
out vec4 vColor;
out vec2 vTexture;
out float vEdge;
#ifdef WITH_MASK
layout(location = 9) in vec2 maskCoordinate;
out vec2 vMask;
#endif

void main()
{
    vColor = color * _Color;
    vTexture = textureCoordinate;
    vEdge = edge;
#ifdef WITH_MASK
    vMask = maskCoordinate;
#endif
    gl_Position = worldToClip * vec4(position, 1.0);
#ifdef IN_FRONT
    gl_Position.z = -0.999 * gl_Position.w;
#endif
}
#else
in vec4 vColor;
in vec2 vTexture;
in float vEdge;
out vec4 result;

// What the picture of a mask leaves of this pixel.
#ifdef WITH_MASK
uniform sampler2D _MaskTexture;
in vec2 vMask;
float Unmasked() { return texture(_MaskTexture, vMask).a; }
#else
float Unmasked() { return 1.0; }
#endif
#endif
