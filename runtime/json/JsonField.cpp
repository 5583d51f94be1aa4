#include "runtime/json/JsonField.h"

#include "runtime/json/internal/EncoderRepository.h"

JsonValue JsonField::Encode(const Engine::ValueType& type, const void* value)
{
    return KorvaneModules::JSON::EncoderRepository::Shared().Get(type).Encode(value);
}

void JsonField::Decode(const Engine::ValueType& type, const JsonValue& node, void* value)
{
    const std::shared_ptr<void> decoded = type.create();
    KorvaneModules::JSON::EncoderRepository::Shared().Get(type).Decode(node, decoded.get());
    type.assign(value, decoded.get());
}
