#pragma once

#include "engine/scene/Scene.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

namespace KorvaneModules::ViewFramework {
class IView;
}

namespace MonkeyPlay {

/// The pools make a search through the whole scene dear.
template <class T> std::vector<Engine::Handle<T>> FindActive()
{
    std::vector<Engine::Handle<T>> all;
    for (const auto& root : Engine::Scene::Current().Roots()) {
        if (root->IsAlive())
            std::ranges::copy(root->FindAllBelow<T>(), std::back_inserter(all));
    }
    return all;
}

/// Its class, or its object where that says more.
std::string NameOf(const KorvaneModules::ViewFramework::IView& view);
/// Of the view in which the object lies; empty when it lies in none.
std::string NameOfViewAbove(const Engine::SceneObject& object);

} // namespace MonkeyPlay
