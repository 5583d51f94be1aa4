// What every shader knows. WorldDrawer fills the blocks.

layout(std140) uniform Frame {
    mat4 worldToClip;
    vec4 cameraPosition;
    vec4 cameraForward; // w: 1 for a perspective camera
    vec4 hole; // centre and radius
    vec4 time; // x: seconds
};

layout(std140) uniform Sun {
    mat4 worldToShadow;
    vec4 toSun; // w: strength of the shadows
    vec4 sunColor;
    vec4 skyColor;
    vec4 groundColor;
    vec4 shadowTexel; // x: size of one in the map, y: in the world
};

vec3 ToCamera(vec3 point)
{
    return mix(-cameraForward.xyz, normalize(cameraPosition.xyz - point), cameraForward.w);
}
