#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

// What a template tells about the things that code does to it. The game never reads it.

namespace Client::UI {

/// Beside a label that code fills: the longest texts that it gets, as source texts. Any "{0}" stands for a number.
class LongestTexts final : public Component {
public:
    std::vector<std::string> texts;

    static void Describe(TypeDescription<LongestTexts>& type);
};

struct ViewState {
    std::string name;
    /// Switched on in this state, and off in all that don't name them.
    std::vector<Handle<SceneObject>> shown;

    static void Describe(TypeDescription<ViewState>& type);
};

/// On a view, or on a part of one, whose code chooses between several looks.
class ViewStates final : public Component {
public:
    std::vector<ViewState> states;

    static void Describe(TypeDescription<ViewStates>& type);
};

} // namespace Client::UI
