#include "runtime/json/JsonSerializer.h"

#include "engine/types/Types.h"
#include "runtime/json/internal/EncoderRepository.h"
#include "runtime/json/internal/ObjectEncoder.h"
#include "runtime/json/internal/OverrideMethods.h"
#include "runtime/json/internal/ValueEncoders.h"

using namespace KorvaneModules::JSON;
using Engine::TypeInfo;
using Engine::ValueKind;

namespace {

bool HasMembers(const Engine::ValueType* type)
{
    return !type || (type->kind == ValueKind::Record && !FindValueEncoder(*type));
}

/// Null for a record, whose class tells all.
const Engine::ValueType* FindValueType(Engine::TypeId type)
{
    const TypeInfo* const info = Engine::Types::Find(type);
    return info ? info->valueType : FindEncodedValueType(type);
}

OverrideMethods& Overrides()
{
    static OverrideMethods overrides;
    return overrides;
}

std::optional<JsonValue> EncodeByOverride(const void* address, Engine::TypeId type)
{
    const IOverrideMethodsContainer::Encoder encode = Overrides().TryGetOverrideEncodeMethod(type);
    if (!encode)
        return std::nullopt;
    const std::shared_ptr<const void> borrowed(std::shared_ptr<void>(), address);
    return encode(Engine::AnyRef(borrowed, type));
}

Engine::AnyRef DecodeAs(Engine::TypeId id, const Engine::ValueType* type, const JsonValue& node)
{
    if (node.IsNull())
        return {};
    if (const IOverrideMethodsContainer::Decoder decode = Overrides().TryGetOverrideDecodeMethod(id)) {
        Engine::AnyRef made = decode(node);
        if (made && !made.As(id))
            throw JsonException("The override decoder of " + Engine::TypeName(id) + " made something else");
        return made;
    }
    if (HasMembers(type))
        return EncoderRepository::Shared().GetObjectEncoder(id).Decode(node);
    const std::shared_ptr<void> value = type->create();
    EncoderRepository::Shared().Get(*type).Decode(node, value.get());
    return {value, id};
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

std::string JsonSerializer::Encode(const Engine::AnyRef& object, bool prettyPrint, int indent)
{
    return object ? JsonText::Write(EncodeTop(WholeOfAny(object)), prettyPrint, indent) : "null";
}

Engine::AnyRef JsonSerializer::Decode(Engine::TypeId type, std::string_view text)
{
    return HashtableToObject(type, JsonText::Read(text));
}

Engine::AnyRef JsonSerializer::HashtableToObject(Engine::TypeId type, const JsonValue& node)
{
    return DecodeAs(type, FindValueType(type), node);
}

JsonTable JsonSerializer::ObjectToHashtable(const Engine::AnyRef& object)
{
    if (!object)
        throw JsonException("None can't be turned into a table");
    return AsTable(EncodePlain(WholeOfAny(object)));
}

void JsonSerializer::RegisterOverrideEncoders(Engine::Ref<const IOverrideMethodsContainer> container)
{
    Overrides().RegisterMethods(std::move(container));
}

JsonSerializer::Object JsonSerializer::WholeOfAny(const Engine::AnyRef& object)
{
    return {object.Get(), FindValueType(object.Type()), object.Type()};
}

JsonValue JsonSerializer::EncodeTop(const Object& object)
{
    if (!HasMembers(object.type))
        return EncodePlain(object);
    if (std::optional<JsonValue> node = EncodeByOverride(object.address, object.exactType))
        return std::move(*node);
    const ObjectEncoder& encoder = EncoderRepository::Shared().GetObjectEncoder(object.exactType);
    return encoder.Encode(object.address, TopLevelId(encoder.Type()));
}

JsonValue JsonSerializer::EncodePlain(const Object& object)
{
    if (std::optional<JsonValue> node = EncodeByOverride(object.address, object.exactType))
        return std::move(*node);
    if (!HasMembers(object.type))
        return EncoderRepository::Shared().Get(*object.type).Encode(object.address);
    return EncoderRepository::Shared().GetObjectEncoder(object.exactType).Encode(object.address);
}

void JsonSerializer::Apply(const Object& object, const JsonTable& table)
{
    EncoderRepository::Shared().GetObjectEncoder(object.exactType).Apply(table, object.address);
}

Engine::AnyRef JsonSerializer::DecodeNew(const Engine::ValueType& type, const JsonValue& node)
{
    return DecodeAs(type.id, &type, node);
}

JsonList JsonSerializer::AsList(JsonValue value)
{
    JsonList* const list = value.As<JsonList>();
    if (!list)
        throw JsonException("The value is not written as a list");
    return std::move(*list);
}

JsonTable JsonSerializer::AsTable(JsonValue value)
{
    JsonTable* const table = value.As<JsonTable>();
    if (!table)
        throw JsonException("The value is not written as a table");
    return std::move(*table);
}
