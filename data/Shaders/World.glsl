// Meshes in the world: the vertex stage hands over what the surface needs.

//include Common

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 textureCoordinate;
layout(location = 4) in vec4 row0; // placement of this copy
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 tint;

/// Where a corner of the mesh lies in the mesh's own space. Whoever defines BENDS writes it; shadows don't follow.
#ifdef BENDS
vec3 Bent();
#else
vec3 Bent() { return position; }
#endif

vec3 WorldPosition()
{
    vec4 point = vec4(Bent(), 1.0);
    return vec3(dot(row0, point), dot(row1, point), dot(row2, point));
}

vec3 WorldNormal()
{
    // The cofactors keep normals upright on surfaces that are stretched unevenly.
    return normalize(vec3(dot(cross(row1.xyz, row2.xyz), normal), dot(cross(row2.xyz, row0.xyz), normal),
        dot(cross(row0.xyz, row1.xyz), normal)));
}
#endif
