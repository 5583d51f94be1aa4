#pragma once

#include "content/authoring/LevelBaker.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

/// Opens the authoring scene of a recipe in play mode, and lets a guest play what it exports. Nothing has to be baked
/// first, and the recipe may lie anywhere below data/.
class SceneGuest final : public Engine::Component {
public:
    /// Between frames. Throws, with the reasons, for a recipe that would be refused.
    static void Play(const std::string& recipeName);

    void Destroyed() override { baker.reset(); }

private:
    Engine::Ref<KorvaneModules::Quarlow::IElementsDatabase> elements;
    std::optional<LevelEditing::LevelBaker> baker;
};
