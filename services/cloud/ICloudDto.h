#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <optional>
#include <string>
#include <vector>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// Marks a record that goes to the web service or comes from it. A list of one kind may hold derived ones.
struct ICloudDto {
    virtual ~ICloudDto() = default;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

namespace KorvaneModules::KorvaneCloud::Api {

using RequestManagement::ICloudDto;

// On the wire absent, null and empty differ. A text, table or record that holds nothing is left out; a list or map that
// holds nothing is written as null.
using MaybeText = std::optional<std::string>;
using MaybeTable = std::optional<JsonTable>;
template <class T> using MaybeList = std::optional<std::vector<T>>;
template <class T> using MaybeMap = std::optional<OrderedMap<std::string, T>>;

} // namespace KorvaneModules::KorvaneCloud::Api
