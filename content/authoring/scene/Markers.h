#pragma once

#include "engine/scene/Component.h"

/// What is on and below its object stands in the level only during one step of the tutorial.
class TutorialObject final : public Engine::Component {
public:
    /// From 0.
    int step = 0;

    static void Describe(Engine::TypeDescription<TutorialObject>& type);
};

namespace LevelEditing {

/// The elements on and below its object are exported.
class LevelSerializableItem final : public Engine::Component {
public:
    static void Describe(Engine::TypeDescription<LevelSerializableItem>& type);
};

} // namespace LevelEditing
