#pragma once

#include "engine/types/AnyRef.h"
#include "runtime/json/JsonValue.h"

#include <functional>
#include <unordered_map>

namespace KorvaneModules::JSON {

/// Functions that write and read some types in the serializer's place, on any thread. They count for the value that the
/// serializer is handed, by its exact type, and not for its members or elements.
class IOverrideMethodsContainer {
public:
    /// The object is only lent for the call.
    using Encoder = std::function<JsonValue(const Engine::AnyRef& object)>;
    /// Never gets null.
    using Decoder = std::function<Engine::AnyRef(const JsonValue& node)>;
    template <class Method> using ByType = std::unordered_map<Engine::TypeId, Method>;

    virtual ~IOverrideMethodsContainer() = default;

    virtual const ByType<Encoder>& Encoders() const = 0;
    virtual const ByType<Decoder>& Decoders() const = 0;
};

/// Overrides nothing.
class NullOverrideMethodsContainer final : public IOverrideMethodsContainer {
public:
    const ByType<Encoder>& Encoders() const override { return encoders; }
    const ByType<Decoder>& Decoders() const override { return decoders; }

private:
    const ByType<Encoder> encoders = {};
    const ByType<Decoder> decoders = {};
};

} // namespace KorvaneModules::JSON
