#pragma once

#include "engine/core/Ref.h"

#include <string_view>

namespace Engine {

class Mesh;

/// The mesh in the text of an OBJ file: corners with or without colours, normals, texture coordinates and faces. Each
/// `usemtl` begins a sub-mesh. Such files are right-handed, so x is mirrored: the thing looks as it did in the program
/// that made it. Throws with the line of the first fault.
Ref<Mesh> ReadObj(std::string_view text);

} // namespace Engine
