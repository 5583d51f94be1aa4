#pragma once

#include "runtime/json/JsonValue.h"

namespace KorvaneModules::JSON {

/// Between the values of one type and JSON. Holds no state of a call: any number of threads may use it at once.
class IEncoder {
public:
    virtual ~IEncoder() = default;

    /// `value` is the address of a value of the encoder's type.
    virtual JsonValue Encode(const void* value) const = 0;
    /// Replaces the value. Throws `DataError` when the node is of the wrong kind.
    virtual void Decode(const JsonValue& node, void* value) const = 0;
};

} // namespace KorvaneModules::JSON
