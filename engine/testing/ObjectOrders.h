#pragma once

#include "engine/math/Vector2.h"
#include "engine/testing/ScriptPlayer.h"

namespace Engine {

class SceneObject;

/// The orders of a script that find an object by its name, so that a moved button breaks none. A name may begin with
/// objects above it, also far above: "MainView/Play". All give up after a minute.
class ObjectOrders {
public:
    /// Until an object of that name is switched on.
    static ScriptPlayer::Task ReadWait(std::string_view name);
    /// Until a finger has been able to reach one for a second; then presses and releases it.
    static ScriptPlayer::Task ReadTap(std::string_view name);
    /// Takes a name and a text. Until a label on or below such an object shows just that text.
    static ScriptPlayer::Task ReadSee(std::string_view nameAndText);
};

/// Where a finger touches the object, in pixels; none when no camera shows it.
std::optional<Vector2> MiddleOnScreen(const SceneObject& object);

} // namespace Engine
