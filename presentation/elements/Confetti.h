#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client::UI {

/// One shower of paper scraps that flutters down through its rectangle.
class Confetti final : public Engine::Graphic {
public:
    std::vector<Engine::Color> colors;

    void Update() override;

    static void Describe(TypeDescription<Confetti>& type);

protected:
    void Build(Engine::UiGeometry& scraps) override;

private:
    float age = 0.0f; // seconds
};

} // namespace Client::UI
