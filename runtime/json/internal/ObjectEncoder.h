#pragma once

#include "engine/core/Mutex.h"
#include "engine/types/TypeInfo.h"
#include "runtime/json/internal/EncoderRepository.h"

#include <atomic>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace KorvaneModules::JSON {

class IJsonSerializationCallback;

/// How one member of a record takes part in JSON.
struct PropertyMetadata {
    const Engine::TypeInfo::Member* member;
    /// From the record to the base that has the member.
    std::vector<void* (*)(void*)> casts;
    bool omitIfNull;
    const IEncoder* encoder;

    void* Address(void* object) const
    {
        for (void* (*const cast)(void*) : casts)
            object = cast(object);
        return member->address(object);
    }
};

/// Writes and reads the records of one registered class.
class ObjectEncoder {
public:
    static constexpr std::string_view PolymorphismTypeKey = "_type_";
    static constexpr std::string_view DeprecatedPolymorphismTypeKey = "$type";

    ObjectEncoder(const Engine::TypeInfo& type, EncoderRepository& repository);

    const Engine::TypeInfo& Type() const { return type; }
    /// Its own or inherited; null without any.
    const std::string* TypeId() const { return typeId; }

    /// As a record of exactly this class. Says which class it is when `declaredId`, the id by which a reader would
    /// know it anyway, is another.
    JsonValue Encode(void* object, const std::string* declaredId) const;
    JsonValue Encode(void* object) const { return Encode(object, typeId); }

    /// A new record of this class or, when the table names one, of a class derived from it. None for null and for an
    /// unknown name.
    Engine::AnyRef Decode(const JsonValue& node) const;
    /// A new record of exactly this class.
    Engine::AnyRef Make(const JsonTable& table) const;
    /// Sets the members that the table has keys for.
    void Apply(const JsonTable& table, void* object) const;

private:
    struct Description {
        std::vector<PropertyMetadata> properties;
        std::unordered_map<std::string_view, size_t> byName;
    };
    const Description& Describe() const;
    std::unique_ptr<Description> MakeDescription() const;
    void AddProperties(const Engine::TypeInfo& owner, std::vector<void* (*)(void*)>& casts, Description& to) const;

    IJsonSerializationCallback* Callback(void* object) const;

    const Engine::TypeInfo& type;
    const std::string* const typeId;
    const bool hasCallback;
    EncoderRepository& repository;
    // Made on first use: records may hold one another.
    mutable Engine::Mutex describing;
    mutable std::atomic<const Description*> description = nullptr;
    mutable std::unique_ptr<Description> ownedDescription QUARLOW_GUARDED_BY(describing);
};

} // namespace KorvaneModules::JSON
