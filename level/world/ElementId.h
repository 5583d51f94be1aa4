#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <utility>

/// An element's id as authored fields hold it.
struct ElementId {
    std::string value;

    ElementId() = default;
    ElementId(std::string value)
        : value(std::move(value))
    {
    }
    const std::string& Value() const { return value; }
    bool operator==(const ElementId&) const = default;

    static void Describe(Engine::TypeDescription<ElementId>& type);
};
