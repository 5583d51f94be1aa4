/*
 * Reads the project's file of layers. The names of layers and the pairs that don't meet go into
 * the shared state of `Layers`, while tags and sorting layers are returned as the asset. A faulty
 * entry is reported and skipped, and the others still count.
 */
#include "engine/resources/internal/AssetKinds.h"
#include "engine/resources/internal/ProjectTables.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace Engine {

AnyRef LoadLayers(const AuthoredFile& file)
{
    const auto tables = MakeRef<ProjectTables>();
    OrderedMap<std::string, int32_t> names;
    std::vector<std::vector<std::string>> apart;
    for (const auto& [key, text] : file.Content().items()) {
        if (key == "names")
            file.Read(ValueTypeOf<decltype(names)>(), &names, text, "", key);
        else if (key == "apart")
            file.Read(ValueTypeOf<decltype(apart)>(), &apart, text, "", key);
        else if (key == "tags")
            file.Read(ValueTypeOf<decltype(tables->tags)>(), &tables->tags, text, "", key);
        else if (key == "sortingLayers")
            file.Read(ValueTypeOf<decltype(tables->sortingLayers)>(), &tables->sortingLayers, text, "", key);
        else if (key != "kind")
            file.Report("", key, "a table of layers has no such field");
    }
    // Names are set after the whole file is read and before the pairs, which look them up; so the
    // order of the keys in the file doesn't matter. A name may be given again for the layer that
    // has it, but not for another one.
    for (const auto& [name, layer] : names) {
        if (layer < 0 || layer >= SceneObject::LayerCount)
            file.Report("", "names." + name, fmt::format("needs a number from 0 to {}", SceneObject::LayerCount - 1));
        else if (Layers::ByName(name) >= 0 && Layers::ByName(name) != layer)
            file.Report("", "names." + name, "is another layer already");
        else
            Layers::SetName(layer, name);
    }
    for (const std::vector<std::string>& pair : apart) {
        // A list that isn't a pair gets -1 here, and so ends in the same report as an unknown
        // name.
        const int first = pair.size() == 2 ? Layers::ByName(pair[0]) : -1;
        const int second = pair.size() == 2 ? Layers::ByName(pair[1]) : -1;
        if (first < 0 || second < 0)
            file.Report("", "apart", fmt::format("needs pairs of known layers, not [{}]", fmt::join(pair, ", ")));
        else
            Layers::SetMeeting(first, second, false);
    }
    return tables;
}

} // namespace Engine
