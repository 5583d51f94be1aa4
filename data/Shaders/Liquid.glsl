// A glass with liquid in it, whose surface stays level however the glass is held. The mesh is a closed cylinder one unit
// wide and high, round its origin. Only its near side is drawn: the surface is found by following the eye's ray.

//include Light

uniform vec4 _Color; // default 1 0 0 1
uniform vec4 _SurfaceColor; // default 1 0.5 0.5 1
uniform float _LiquidLevel; // default 0.7
uniform float _WaveAmplitude; // default 0
uniform float _WaveSpeed; // default 1
uniform float _WaveTilt; // default 0
uniform vec4 _QuarlowCustomSpecularDirection; // default 0 1 0 0

#ifdef VERTEX
out vec3 vInGlass;
out vec3 vRay; // in the glass, as long as it takes to sink by one unit of the world
out float vAbove; // the surface, in the world
out vec4 vShine; // light, gleam, edge, and what is left below the ground
out vec2 vRocking;

void main()
{
    vec3 point = WorldPosition();
    vec3 outwards = WorldNormal();
    vec3 middle = vec3(row0.w, row1.w, row2.w);
    vec3 eye = ToCamera(point);

    float beat = time.x * _WaveSpeed + middle.x * 0.3;
    vRocking = vec2(sin(beat), cos(beat * 0.8)) * _WaveAmplitude;
    float width = length(vec3(row0.x, row1.x, row2.x));
    float height = length(vec3(row0.y, row1.y, row2.y));
    vAbove = point.y - middle.y - (_LiquidLevel - 0.5) * height - dot(point.xz - middle.xz, vRocking) * _WaveTilt;

    vInGlass = position;
    vRay = (row0.xyz * eye.x + row1.xyz * eye.y + row2.xyz * eye.z) / (vec3(width * width, height * height, width * width) * -max(eye.y, 0.1));
    float gleam = dot(normalize(outwards.xz + 0.0001), normalize(_QuarlowCustomSpecularDirection.xz + 0.0001));
    float side = 1.0 - abs(normal.y);
    vShine = vec4(0.8 + 0.25 * dot(outwards, toSun.xyz), gleam * side, side, LeftBelowGround(point.y));
    gl_Position = worldToClip * vec4(point, 1.0);
}
#else
in vec3 vInGlass;
in vec3 vRay;
in float vAbove;
in vec4 vShine;
in vec2 vRocking;
out vec4 result;

void main()
{
    vec3 onSurface = vInGlass + vRay * vAbove;
    float fromMiddle = length(onSurface.xz);
    vec4 glass = vec4(0.85, 0.95, 1.0, 0.12 + 0.25 * vShine.z);
    if (vAbove < 0.0) {
        glass = vec4(_Color.rgb * vShine.x, _Color.a);
    } else if (fromMiddle < 0.5 && abs(onSurface.y) < 0.5) {
        // Rings run over it, and a gleam swims on it.
        float rings = abs(fract(fromMiddle * 3.5 - time.x * _WaveSpeed * 0.16) * 2.0 - 1.0) - 0.5;
        vec2 fromGleam = onSurface.xz + _QuarlowCustomSpecularDirection.xz * 0.25 + vRocking * 0.2;
        float light = smoothstep(0.4, 0.46, fromMiddle) * 0.25 + rings * _WaveAmplitude * 0.5
            + 0.55 * (1.0 - smoothstep(0.06, 0.1, length(fromGleam)));
        glass = vec4(_SurfaceColor.rgb + light, _SurfaceColor.a);
    }
    glass = mix(glass, vec4(1.0), 0.55 * smoothstep(0.93, 0.96, vShine.y));
    result = vec4(mix(deepColor, glass.rgb, vShine.w), glass.a);
}
#endif
