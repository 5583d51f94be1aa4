#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Lets all graphics on and below its object show through, whatever their own colours. They still take touches.
class Fade final : public Component {
public:
    /// 0..1.
    float alpha = 1.0f;

    static void Describe(TypeDescription<Fade>& type);
};

} // namespace Engine
