#pragma once

#include "engine/types/AnyRef.h"

#include <functional>
#include <string>

namespace Engine {

class TypeInfo;

/// The text of a data asset's file: what differs from a new object of its class. `pathOf` knows the files of assets
/// that it refers to, and gives an empty text for what is no file; that is written out in place.
std::string WriteAuthored(
    const TypeInfo& info, void* record, const std::function<std::string(const AnyRef& asset)>& pathOf);

} // namespace Engine
