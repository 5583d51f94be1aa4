/*
 * Makes a data asset from its file: finds the class that "type" names, creates an object of it and
 * reads the fields into it. Classes that can't be created as shared objects, and components, are
 * refused with a report.
 */
#include "engine/resources/DataAsset.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/scene/Component.h"
#include "engine/types/Types.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace Engine {

AnyRef LoadDataAsset(const AuthoredFile& file)
{
    const nlohmann::ordered_json& content = file.Content();
    const auto type = content.find("type");
    const TypeInfo* const info = type != content.end() && type->is_string()
        ? Types::FindForContent(type->get_ref<const std::string&>())
        : nullptr;
    if (!info || !info->createShared || info->IsA(typeid(Component))) {
        const std::string fault =
            type == content.end() ? "is missing" : fmt::format("{} is no class for data", type->dump());
        file.Report("", "type", fault);
        return nullptr;
    }
    AnyRef asset = info->createShared();
    const Ref<DataAsset> data = asset.As<DataAsset>();
    // Null for a class that isn't derived from `DataAsset`; its fields are read all the same.
    if (data)
        data->SetName(file.Name());
    file.ShowEarly(asset);
    file.ReadFields(*info, asset.Get(), content, "");
    // Comes last, so that it finds name and fields already set.
    if (data)
        data->AfterLoad();
    return asset;
}

} // namespace Engine
