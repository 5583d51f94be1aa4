/*
 * Reads the content folder from an empty cache, copies templates below a sleeping object for a
 * trial, and gives back the faults that were reported on the way.
 */
#include "engine/resources/ContentCheck.h"

#include "engine/resources/Resources.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/scene/Scene.h"

#include <fmt/format.h>

namespace Engine {

std::vector<std::string> CheckContent()
{
    ContentFaults::Collector faults;
    // Files read earlier would come from the cache, with no reading and no report.
    const Resources::FreshStart everythingIsRead;
    // Copies below it stay asleep: no code of theirs runs.
    SceneObject& shelf = Scene::Create("Content check");
    shelf.SetActive(false);
    for (const std::string& path : Resources::PathsBelow("")) {
        Resources::Find(path, [&](const AnyRef& asset) {
            if (const Ref<SceneObject> root = asset.As<SceneObject>()) {
                try {
                    // The copy goes at once: what counts is the faults that making it brings.
                    Scene::DestroyNow(Scene::Copy(root, &shelf));
                } catch (const std::exception& error) {
                    ContentFaults::Report(path + ".json", fmt::format("can't be copied: {}", error.what()));
                }
            }
            return false; // On to the next file of that name.
        });
    }
    Scene::DestroyNow(shelf);
    return std::move(faults.lines);
}

} // namespace Engine
