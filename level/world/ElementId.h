/*
 * Wraps an element's id so that it can be a field of its own type, yet be used like a string and
 * as a key in hashed containers.
 */
#pragma once

#include "foundation/EngineNames.h"

#include <functional>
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
    // Lets a literal stand for an id; the pointer must not be null.
    ElementId(const char* value)
        : value(value)
    {
    }
    const std::string& Value() const { return value; }
    const std::string& ToString() const { return value; }
    operator const std::string&() const { return value; }
    bool operator==(const ElementId&) const = default;

    static void Describe(Engine::TypeDescription<ElementId>& type);
};

template <> struct std::hash<ElementId> {
    size_t operator()(const ElementId& id) const { return std::hash<std::string>()(id.value); }
};
