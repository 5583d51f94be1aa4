#pragma once

#include "engine/resources/DataAsset.h"

namespace Engine {

/// How a collider's surface rubs and bounces.
class SurfaceMaterial final : public DataAsset {
public:
    float friction = 0.6f;
    float bounciness = 0.0f;

    static void Describe(TypeDescription<SurfaceMaterial>& type);
};

} // namespace Engine
