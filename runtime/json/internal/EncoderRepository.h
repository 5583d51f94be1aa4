#pragma once

#include "engine/core/Mutex.h"
#include "engine/types/TypeInfo.h"
#include "runtime/json/internal/IEncoder.h"
#include "runtime/json/internal/TypeInfoCache.h"

#include <memory>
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

    TypeInfoCache typeInfoCache;
    Engine::Mutex mutex;
    std::unordered_map<Engine::TypeId, std::unique_ptr<const IEncoder>> encoders QUARLOW_GUARDED_BY(mutex);
    std::unordered_map<Engine::TypeId, std::unique_ptr<const ObjectEncoder>> objectEncoders QUARLOW_GUARDED_BY(mutex);
};

} // namespace KorvaneModules::JSON
