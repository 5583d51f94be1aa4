#pragma once

#include "engine/types/TypeInfo.h"
#include "runtime/json/JsonValue.h"

#include <string>
#include <vector>

namespace KorvaneModules::JSON {

/// What happens to a member that holds nothing. `.Json<&Record::Member>("key", NullOmissionOption::NeverOmitNull)`
enum class NullOmissionOption {
    /// Lists and dictionaries are written as null, all others are left out.
    DefaultBehavior = 0,
    NeverOmitNull = 1,
    AlwaysOmitNull = 2,
};

/// For records that have to prepare themselves. Registered with `.Is<IJsonSerializationCallback>()`.
class IJsonSerializationCallback {
public:
    virtual ~IJsonSerializationCallback() = default;
    /// Before the members are read for writing.
    virtual void PreSerialize() = 0;
    /// After all keys were applied.
    virtual void PostDeserialize() = 0;
};

} // namespace KorvaneModules::JSON

/// Class attribute, given with `.JsonType("id")`.
using Engine::JsonTypeAttribute;

/// Class attribute: keys that the record once had. For tools; nothing is read from them.
struct ObsoleteJsonNameAttribute {
    std::vector<std::string> jsonName;
};

/// Class attribute: may stand in a list of its base although it has no type id. It is read back as the base.
struct JsonOmitValidatingPolymorphismAttribute { };

/// A member that carries a part of the document as it is: a table or a list.
class RawJsonValue {
public:
    RawJsonValue() = default;
    explicit RawJsonValue(JsonValue incomingValue)
        : IncomingValue(std::move(incomingValue))
    {
    }

    JsonValue IncomingValue;
};
