/*
 * Turns the "content" of a text file into a string of JSON; unknown fields are only reported, but
 * without content the result is null.
 */
#include "engine/resources/internal/AssetKinds.h"

#include <nlohmann/json.hpp>

namespace Engine {

AnyRef LoadJsonText(const AuthoredFile& file)
{
    const nlohmann::ordered_json* content = nullptr;
    for (const auto& [key, value] : file.Content().items()) {
        if (key == "content")
            content = &value;
        else if (key != "kind")
            file.Report("", key, "a text has no such field");
    }
    if (!content) {
        file.Report("", "content", "is missing");
        return nullptr;
    }
    // A string keeps its quotes and escapes here.
    return MakeRef<std::string>(content->dump());
}

} // namespace Engine
