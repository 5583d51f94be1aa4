#include "runtime/json/internal/EncoderRepository.h"

#include "engine/text/NumberText.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/internal/ObjectEncoder.h"
#include "runtime/json/internal/ValueEncoders.h"

#include <algorithm>

namespace KorvaneModules::JSON {

using Engine::AnyRef;
using Engine::TypeInfo;
using Engine::Types;
using Engine::ValueKind;
using Engine::ValueType;

namespace {

/// `ValueType` has one set of functions for reading and changing.
void* Mutable(const void* value)
{
    return const_cast<void*>(value);
}

class EnumEncoder final : public IEncoder {
public:
    explicit EnumEncoder(const ValueType& type)
        : type(type)
        , info(*Types::Find(type.id))
    {
    }

    JsonValue Encode(const void* value) const override { return static_cast<int32_t>(type.number(value)); }
    void Decode(const JsonValue& node, void* value) const override
    {
        if (node.IsNull())
            throw DataError("An enumeration can't be null");
        type.setNumber(value, Number(node).value_or(0));
    }

    /// None for a number or name that the enumeration doesn't have.
    std::optional<int64_t> Number(const JsonValue& node) const
    {
        const std::string text = node.ToText();
        if (const std::optional<int32_t> number = Engine::NumberText::ParseInt32(text))
            return info.isFlags || info.FindValue(*number) ? number : std::nullopt;
        const TypeInfo::EnumerationValue* found = info.FindValue(text);
        if (!found)
            found = info.FindValue("Unknown");
        return found ? std::optional(found->number) : std::nullopt;
    }

private:
    const ValueType& type;
    const TypeInfo& info;
};

class NullableEncoder final : public IEncoder {
public:
    NullableEncoder(const ValueType& type, const IEncoder& inner)
        : type(type)
        , inner(inner)
        , enumeration(dynamic_cast<const EnumEncoder*>(&inner))
    {
    }

    JsonValue Encode(const void* value) const override
    {
        return type.count(value) == 0 ? JsonValue() : inner.Encode(type.at(Mutable(value), 0));
    }
    void Decode(const JsonValue& node, void* value) const override
    {
        type.clear(value);
        if (!node.IsNull() && (!enumeration || enumeration->Number(node)))
            inner.Decode(node, type.append(value));
    }

private:
    const ValueType& type;
    const IEncoder& inner;
    const EnumEncoder* const enumeration;
};

/// A record that is a member itself.
class RecordEncoder final : public IEncoder {
public:
    RecordEncoder(const ValueType& type, const ObjectEncoder& objectEncoder)
        : type(type)
        , objectEncoder(objectEncoder)
    {
    }

    JsonValue Encode(const void* value) const override { return objectEncoder.Encode(Mutable(value)); }
    void Decode(const JsonValue& node, void* value) const override
    {
        const JsonTable* const table = node.As<JsonTable>();
        if (!table && !node.IsNull())
            throw DataError("The value is no table");
        if (type.reset)
            type.reset(value);
        if (table)
            objectEncoder.Apply(*table, value);
    }

private:
    const ValueType& type;
    const ObjectEncoder& objectEncoder;
};

/// A record behind a reference: it may be none, and of a class derived from the declared one.
class ReferenceEncoder final : public IEncoder {
public:
    ReferenceEncoder(const ValueType& type, EncoderRepository& repository)
        : type(type)
        , declared(repository.GetObjectEncoder(type.target))
        , declaredId(declared.TypeId())
        , isPolymorphic(repository.GetTypeInfoCache().IsBaseClass(type.target))
        , repository(repository)
    {
    }

    JsonValue Encode(const void* value) const override { return Encode(value, isPolymorphic); }

    /// An element of a list or dictionary is always written as what it is, so it has to be known by an id.
    JsonValue EncodeElement(const void* value) const { return Encode(value, true); }

    void Decode(const JsonValue& node, void* value) const override { type.setReference(value, declared.Decode(node)); }

private:
    JsonValue Encode(const void* value, bool asWhatItIs) const
    {
        const AnyRef object = type.reference(value);
        if (!object)
            return {};
        if (!asWhatItIs || object.Type() == type.target)
            return declared.Encode(object.As(type.target));
        return repository.GetObjectEncoder(object.Type()).Encode(object.Get(), declaredId);
    }

    const ValueType& type;
    const ObjectEncoder& declared;
    const std::string* const declaredId;
    const bool isPolymorphic;
    EncoderRepository& repository;
};

bool MayLackTypeId(const TypeInfo& type)
{
    return type.Attribute<JsonOmitValidatingPolymorphismAttribute>()
        || std::any_of(type.bases.begin(), type.bases.end(), [](const TypeInfo::Base& base) {
               const TypeInfo* const info = Types::Find(base.type);
               return info && MayLackTypeId(*info);
           });
}

/// What lists and dictionaries do with one element.
class ElementEncoder {
public:
    ElementEncoder(const ValueType& type, const IEncoder& encoder)
        : type(type)
        , encoder(encoder)
        , references(dynamic_cast<const ReferenceEncoder*>(&encoder))
    {
    }

    JsonValue Encode(const void* value) const
    {
        if (!references)
            return encoder.Encode(value);
        if (const AnyRef object = type.reference(value); object && object.Type() != type.target) {
            const TypeInfo* const info = Types::Find(object.Type());
            if (info && !TypeInfoCache::GetTypeIdFromType(*info) && !MayLackTypeId(*info)) {
                throw JsonException("Attempting to serialize a derived class without a JsonType attribute or "
                                    "JsonOmitValidation attribute! This will break during deserialization.");
            }
        }
        return references->EncodeElement(value);
    }
    void Decode(const JsonValue& node, void* value) const { encoder.Decode(node, value); }

private:
    const ValueType& type;
    const IEncoder& encoder;
    const ReferenceEncoder* const references;
};

class ListEncoder final : public IEncoder {
public:
    ListEncoder(const ValueType& type, const IEncoder& inner)
        : type(type)
        , element(type.inner(), inner)
    {
    }

    JsonValue Encode(const void* value) const override
    {
        JsonList list;
        const size_t count = type.count(value);
        list.reserve(count);
        for (size_t i = 0; i < count; ++i)
            list.push_back(element.Encode(type.at(Mutable(value), i)));
        return list;
    }
    void Decode(const JsonValue& node, void* value) const override
    {
        type.clear(value);
        if (node.IsNull())
            return;
        const JsonList* const list = node.As<JsonList>();
        if (!list)
            throw DataError("The value is no list");
        for (const JsonValue& item : *list) {
            try {
                element.Decode(item, type.append(value));
            } catch (DataError& error) {
                error.Within(std::to_string(&item - list->data()));
                throw;
            }
        }
    }

private:
    const ValueType& type;
    const ElementEncoder element;
};

class DictionaryEncoder final : public IEncoder {
public:
    DictionaryEncoder(const ValueType& type, const IEncoder& inner)
        : type(type)
        , element(type.inner(), inner)
    {
    }

    JsonValue Encode(const void* value) const override
    {
        std::vector<JsonTable::Entry> entries;
        const size_t count = type.count(value);
        entries.reserve(count);
        for (size_t i = 0; i < count; ++i)
            entries.push_back({KeyText(type.keyAt(value, i)), element.Encode(type.at(Mutable(value), i))});
        return JsonTable(std::move(entries));
    }
    void Decode(const JsonValue& node, void* value) const override
    {
        type.clear(value);
        if (node.IsNull())
            return;
        const JsonTable* const table = node.As<JsonTable>();
        if (!table)
            throw DataError("The value is no table");
        if (type.key().kind != ValueKind::Text && !table->IsEmpty())
            throw JsonException("The keys of a dictionary have to be texts to be read: " + Engine::TypeName(type.id));
        for (const auto& [key, item] : *table) {
            try {
                element.Decode(item, type.insert(value, &key));
            } catch (DataError& error) {
                error.Within(key);
                throw;
            }
        }
    }

private:
    std::string KeyText(const void* key) const
    {
        const ValueType& keyType = type.key();
        if (keyType.kind == ValueKind::Text)
            return *static_cast<const std::string*>(key);
        const TypeInfo* const enumeration = keyType.number ? Types::Find(keyType.id) : nullptr;
        if (const auto* const member = enumeration ? enumeration->FindValue(keyType.number(key)) : nullptr)
            return member->name;
        return EncoderRepository::Shared().Get(keyType).Encode(key).ToText();
    }

    const ValueType& type;
    const ElementEncoder element;
};

} // namespace

EncoderRepository& EncoderRepository::Shared()
{
    static EncoderRepository repository;
    return repository;
}

EncoderRepository::EncoderRepository() = default;
EncoderRepository::~EncoderRepository() = default;

const IEncoder& EncoderRepository::Get(const ValueType& type)
{
    if (const IEncoder* shared = FindValueEncoder(type))
        return *shared;
    {
        const Engine::Lock lock(mutex);
        if (const auto found = encoders.find(type.id); found != encoders.end())
            return *found->second;
    }
    // Two threads may make the same one; the first stays.
    std::unique_ptr<const IEncoder> made = Make(type);
    const Engine::Lock lock(mutex);
    return *encoders.try_emplace(type.id, std::move(made)).first->second;
}

const ObjectEncoder& EncoderRepository::GetObjectEncoder(Engine::TypeId type)
{
    {
        const Engine::Lock lock(mutex);
        if (const auto found = objectEncoders.find(type); found != objectEncoders.end())
            return *found->second;
    }
    const TypeInfo* const info = Types::Find(type);
    if (!info)
        throw JsonException("No encoder found! Class isn't registered: " + Engine::TypeName(type));
    auto made = std::make_unique<const ObjectEncoder>(*info, *this);
    const Engine::Lock lock(mutex);
    return *objectEncoders.try_emplace(type, std::move(made)).first->second;
}

std::unique_ptr<IEncoder> EncoderRepository::Make(const ValueType& type)
{
    switch (type.kind) {
    case ValueKind::Enumeration:
        if (!Types::Find(type.id))
            throw JsonException("Enumeration isn't registered: " + Engine::TypeName(type.id));
        return std::make_unique<EnumEncoder>(type);
    case ValueKind::Optional:
        return std::make_unique<NullableEncoder>(type, Get(type.inner()));
    case ValueKind::List:
        return std::make_unique<ListEncoder>(type, Get(type.inner()));
    case ValueKind::Dictionary:
        return std::make_unique<DictionaryEncoder>(type, Get(type.inner()));
    case ValueKind::Record:
        return std::make_unique<RecordEncoder>(type, GetObjectEncoder(type.id));
    case ValueKind::Reference:
        return std::make_unique<ReferenceEncoder>(type, *this);
    default:
        throw JsonException("No encoder found! Type: " + Engine::TypeName(type.id));
    }
}

} // namespace KorvaneModules::JSON
