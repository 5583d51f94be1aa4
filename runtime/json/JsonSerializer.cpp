#include "runtime/json/JsonSerializer.h"

#include "engine/types/Types.h"
#include "runtime/json/internal/EncoderRepository.h"
#include "runtime/json/internal/ObjectEncoder.h"
#include "runtime/json/internal/ValueEncoders.h"

using namespace KorvaneModules::JSON;
using Engine::TypeInfo;
using Engine::ValueKind;

namespace {

bool HasMembers(const Engine::ValueType& type)
{
    return type.kind == ValueKind::Record && !FindValueEncoder(type);
}

/// The id that a reader expects who knows nothing of the classes that have one of their own.
const std::string* TopLevelId(const TypeInfo& type)
{
    if (!type.jsonTypeId)
        return TypeInfoCache::GetTypeIdFromType(type);
    for (const TypeInfo::Base& base : type.bases) {
        if (const TypeInfo* info = Engine::Types::Find(base.type)) {
            if (const std::string* id = TopLevelId(*info))
                return id;
        }
    }
    return nullptr;
}

} // namespace

JsonValue JsonSerializer::EncodeTop(const Object& object)
{
    if (!HasMembers(*object.type))
        return EncoderRepository::Shared().Get(*object.type).Encode(object.address);
    const ObjectEncoder& encoder = EncoderRepository::Shared().GetObjectEncoder(object.exactType);
    return encoder.Encode(object.address, TopLevelId(encoder.Type()));
}

JsonValue JsonSerializer::EncodePlain(const Object& object)
{
    if (!HasMembers(*object.type))
        return EncoderRepository::Shared().Get(*object.type).Encode(object.address);
    return EncoderRepository::Shared().GetObjectEncoder(object.exactType).Encode(object.address);
}

Engine::AnyRef JsonSerializer::HashtableToObject(Engine::TypeId type, const JsonValue& node)
{
    return EncoderRepository::Shared().GetObjectEncoder(type).Decode(node);
}

void JsonSerializer::Apply(const Object& object, const JsonTable& table)
{
    EncoderRepository::Shared().GetObjectEncoder(object.exactType).Apply(table, object.address);
}

Engine::AnyRef JsonSerializer::DecodeNew(const Engine::ValueType& type, const JsonValue& node)
{
    if (node.IsNull())
        return {};
    if (HasMembers(type))
        return EncoderRepository::Shared().GetObjectEncoder(type.id).Decode(node);
    const std::shared_ptr<void> value = type.create();
    EncoderRepository::Shared().Get(type).Decode(node, value.get());
    return {value, type.id};
}

JsonTable JsonSerializer::ObjectToHashtable(const Engine::AnyRef& object)
{
    if (!object)
        throw JsonException("None can't be turned into a table");
    return AsTable(EncoderRepository::Shared().GetObjectEncoder(object.Type()).Encode(object.Get()));
}

JsonTable JsonSerializer::AsTable(JsonValue value)
{
    JsonTable* const table = value.As<JsonTable>();
    if (!table)
        throw JsonException("The value is not written as a table");
    return std::move(*table);
}
