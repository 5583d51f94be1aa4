#pragma once

#include "engine/types/AnyRef.h"

#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace Engine {

/// The bundle that an authored file came in. What the file refers to is looked for there first, then in the content;
/// files of the content never look into a bundle.
class AssetOrigin {
public:
    virtual ~AssetOrigin() = default;

    /// The first asset of that path that fits, or none.
    virtual AnyRef FindByPath(std::string_view path, const std::function<bool(const AnyRef&)>& fits) = 0;
    /// Null when there is no such JSON file, or it can't be read.
    virtual std::shared_ptr<const nlohmann::ordered_json> OpenByPath(std::string_view path) = 0;
};

} // namespace Engine
