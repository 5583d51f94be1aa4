#pragma once

#include "engine/types/AnyRef.h"

#include <string>
#include <vector>

namespace KorvaneModules::AssetModels {

/// All that an asset can be used as, for a tool to choose from: three lists, side by side.
class TypeAndNameList {
public:
    /// Lists a template, or the template of a component, as the object and each component of its root. Each class is
    /// followed by the interfaces that the type registry knows of it.
    explicit TypeAndNameList(const Engine::AnyRef& asset);

    const std::vector<std::string>& DisplayNames() const { return displayNames; }
    const std::vector<std::string>& ReturnTypeNames() const { return returnTypeNames; }
    const std::vector<Engine::TypeId>& ReturnTypes() const { return returnTypes; }

private:
    void AddWithInterfaces(Engine::TypeId type);
    void Add(Engine::TypeId type, std::string displayName);

    std::vector<std::string> displayNames;
    std::vector<std::string> returnTypeNames;
    std::vector<Engine::TypeId> returnTypes;
};

} // namespace KorvaneModules::AssetModels
