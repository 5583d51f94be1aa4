#pragma once

#include "engine/types/ValueType.h"
#include "runtime/json/JsonValue.h"

/// Encodes and decodes a value whose type is known only at run time, as `JsonSerializer` does with a record's member.
class JsonField {
public:
    static JsonValue Encode(const Engine::ValueType& type, const void* value);
    /// Throws `KorvaneModules::JSON::DataError`, and changes nothing, when the node doesn't fit.
    static void Decode(const Engine::ValueType& type, const JsonValue& node, void* value);
};
