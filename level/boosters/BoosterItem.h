#pragma once

#include "level/world/ElementComponent.h"

#include <string>
#include <vector>

namespace Client::Quarlow {

/// Makes an element start a booster when the hole swallows it.
class BoosterItem final : public ::Code::Client::Quarlow::ElementComponent {
public:
    /// Of the booster.
    std::string id;
    std::vector<Handle<SceneObject>> childrenToLayerToDefault;

    const std::string& Id() const { return id; }
    /// After it was placed: puts the listed children on the layer "Default".
    void InitializeItem();

    static void Describe(TypeDescription<BoosterItem>& type);
};

} // namespace Client::Quarlow
