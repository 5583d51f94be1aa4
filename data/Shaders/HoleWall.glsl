// The inside of the hole: bands that fall away into black. They grow with the hole, so that it always looks as deep.

//include Light

uniform vec4 _Color; // default 0.5 0.36 0.95 1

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

const float bands = 5.0;
const float bandHeight = 0.42; // radii of the hole

void main()
{
    float down = -vPoint.y / (max(hole.w, 0.1) * bandHeight);
    // Each band lies in the shade of the one above it.
    float inBand = fract(down);
    float ledge = (0.62 + 0.38 * smoothstep(0.0, 0.7, inBand)) * (1.0 - 0.45 * smoothstep(0.94, 1.0, inBand));
    float left = max(1.0 - floor(down) / bands, 0.0);
    float facing = 0.62 + 0.55 * dot(normalize(vNormal).xz, toSun.xz);
    result = vec4(mix(deepColor, _Color.rgb, left * left * ledge * facing), 1.0);
}
#endif
