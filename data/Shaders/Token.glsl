// A particle whose picture stays upright, however the particle turns.

//include World

uniform sampler2D _MainTexture;

#ifdef VERTEX
out vec4 vColor;
out vec2 vTexture;

void main()
{
    vec3 center = vec3(row0.w, row1.w, row2.w);
    float size = length(row0.xyz);
    vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), cameraForward.xyz));
    vec3 up = cross(cameraForward.xyz, right);
    vColor = color * tint;
    vTexture = textureCoordinate;
    gl_Position = worldToClip * vec4(center + (right * position.x + up * position.y) * size, 1.0);
}
#else
in vec4 vColor;
in vec2 vTexture;
out vec4 result;

void main()
{
    result = vColor * texture(_MainTexture, vTexture);
}
#endif
