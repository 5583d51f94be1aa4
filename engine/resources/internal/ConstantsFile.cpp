/*
 * Keeps the project's constants as a table of JSON values and looks up texts that begin with "$"
 * in it. The names are stored with the "$" in front, so that a text can be searched for just as it
 * is written.
 */
#include "engine/resources/internal/ConstantsFile.h"

#include "engine/resources/Resources.h"
#include "engine/resources/internal/AssetKinds.h"

#include <map>
#include <nlohmann/json.hpp>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

constexpr std::string_view ConstantsPath = "Project/Constants";

struct Constants {
    std::map<std::string, std::shared_ptr<const Json>> values; // by name, with its "$"
};

bool NamesConstant(const Json& text)
{
    return text.is_string() && text.get_ref<const std::string&>().starts_with('$');
}

} // namespace

AnyRef LoadConstants(const AuthoredFile& file)
{
    const auto constants = MakeRef<Constants>();
    for (const auto& [name, value] : file.Content().items()) {
        // As no constant may name another, one lookup is enough and constants can't refer to each
        // other in a circle.
        if (NamesConstant(value))
            file.Report("", name, "needs a value, not another constant");
        else if (name != "kind")
            constants->values["$" + name] = std::make_shared<const Json>(value);
    }
    return constants;
}

std::shared_ptr<const Json> FindConstant(const Json& text)
{
    const Ref<Constants> constants = NamesConstant(text) ? Resources::LoadAny(ConstantsPath).As<Constants>() : nullptr;
    if (!constants)
        return nullptr;
    // A text with "$" that is unknown gives null, just as a value that names no constant does.
    const auto found = constants->values.find(text.get_ref<const std::string&>());
    return found == constants->values.end() ? nullptr : found->second;
}

} // namespace Engine
