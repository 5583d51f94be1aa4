#pragma once

#include "engine/types/TypeInfo.h"
#include "runtime/json/internal/IEncoder.h"
#include "runtime/json/internal/TypeInfoCache.h"

#include <memory>
#include <mutex>
#include <shared_mutex>
#include <unordered_map>

namespace KorvaneModules::JSON {

class ObjectEncoder;

/// The encoder of every type, made when the type is first met and kept for good.
class EncoderRepository {
public:
    static EncoderRepository& Shared();

    EncoderRepository();
    ~EncoderRepository();

    const TypeInfoCache& GetTypeInfoCache() const { return typeInfoCache; }

    /// Throws `JsonException` for types that JSON has no form for.
    const IEncoder& Get(const Engine::ValueType& type);
    /// Of a registered record; throws `JsonException` for others.
    const ObjectEncoder& GetObjectEncoder(Engine::TypeId type);

private:
    std::unique_ptr<IEncoder> Make(const Engine::ValueType& type);

    const TypeInfoCache typeInfoCache;
    std::shared_mutex mutex;
    std::unordered_map<Engine::TypeId, std::unique_ptr<const IEncoder>> encoders;
    std::unordered_map<Engine::TypeId, std::unique_ptr<const ObjectEncoder>> objectEncoders;
};

} // namespace KorvaneModules::JSON
