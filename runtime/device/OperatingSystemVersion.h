/*
 * Brings together two injected sources for finding the operating system's version: the platform's
 * type and the system's own description as text. Each sits behind an interface, so either can be
 * replaced without touching the reader. The version found is held next to a mutex, which makes one
 * reader usable from several threads.
 */
#pragma once

#include "engine/core/Mutex.h"
#include "engine/core/Ref.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::SystemInfoHelperModule {

class IPlatform {
public:
    enum class Type : int32_t { OSX = 0, Windows = 1, Android = 2, IOS = 3, Editor = 4 };

    virtual ~IPlatform() = default;
    virtual Type GetPlatform() const = 0;
};

class Platform final : public IPlatform {
public:
    // A constant, so with this implementation no other type ever comes up.
    Type GetPlatform() const override { return Type::Android; }
};

class IEngineSystemInfo {
public:
    virtual ~IEngineSystemInfo() = default;
    /// As in "Android OS 13 / API-33 (x)".
    virtual std::string OperatingSystem() const = 0;
};

class EngineSystemInfo final : public IEngineSystemInfo {
public:
    std::string OperatingSystem() const override;
};

class IOperatingSystemVersion {
public:
    virtual ~IOperatingSystemVersion() = default;
    virtual Version Get() = 0;
};

/// Finds the version in the system's description of itself; 0.0.1 when there is none.
class OperatingSystemVersion final : public IOperatingSystemVersion {
public:
    OperatingSystemVersion(Engine::Ref<IPlatform> platform, Engine::Ref<IEngineSystemInfo> engineSystemInfo);

    Version Get() override;

private:
    const Engine::Ref<IPlatform> platform;
    const Engine::Ref<IEngineSystemInfo> engineSystemInfo;
    Engine::Mutex mutex;
    // Read or write it only while holding `mutex`. It starts out empty, which is distinct from a
    // cached 0.0.1.
    std::optional<Version> cachedVersion QUARLOW_GUARDED_BY(mutex);
};

} // namespace KorvaneModules::SystemInfoHelperModule
