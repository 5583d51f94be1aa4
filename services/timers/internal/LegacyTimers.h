#pragma once

#include "runtime/json/JsonAttributes.h"
#include "services/timers/internal/TimerRepository.h"

#include <optional>

// The store of older versions. Its timers move to today's at the start.
namespace KorvaneModules::TimeTracking {

struct LegacyTimerData final : JSON::IJsonSerializationCallback {
    /// Counts as UTC. None when the stored text is no time.
    std::optional<Engine::DateTime> StartTimeStamp;
    std::string PersistTimeStamp;
    /// Seconds.
    int32_t Duration = 0;
    bool Done = false;
    double InGameSecondsPassed = 0.0;

    void PreSerialize() override;
    void PostDeserialize() override;

    static void Describe(TypeDescription<LegacyTimerData>& type);
};

struct PersistedLegacyTimersData {
    OrderedMap<std::string, LegacyTimerData> Data;

    static void Describe(TypeDescription<PersistedLegacyTimersData>& type);
};

class ILegacyTimerStorage {
public:
    virtual ~ILegacyTimerStorage() = default;

    /// An empty record when nothing readable is stored.
    virtual Ref<PersistedLegacyTimersData> Load() = 0;
    virtual void Save(const Ref<PersistedLegacyTimersData>& persistedLegacyTimersData) = 0;
};

class LegacyTimerStorage final : public ILegacyTimerStorage {
public:
    Ref<PersistedLegacyTimersData> Load() override;
    void Save(const Ref<PersistedLegacyTimersData>& persistedLegacyTimersData) override;
};

class ILegacyTimerConverter {
public:
    virtual ~ILegacyTimerConverter() = default;

    /// Without those whose start can't be read.
    virtual Timers GetConvertedTimers() const = 0;
    virtual void ClearLegacyStorage() = 0;
};

class LegacyTimerConverter final : public ILegacyTimerConverter {
public:
    LegacyTimerConverter(Ref<ILegacyTimerStorage> storage, Ref<ITimerFactory> factory, Ref<ITime> time);

    Timers GetConvertedTimers() const override;
    void ClearLegacyStorage() override;

private:
    const Ref<ILegacyTimerStorage> storage;
    const Ref<ITimerFactory> factory;
    const Ref<ITime> time;
    const Ref<PersistedLegacyTimersData> stored;
};

class ITimerUpgrader {
public:
    virtual ~ITimerUpgrader() = default;

    /// Where both stores have a timer of one name, today's stays.
    virtual void Upgrade() = 0;
};

class TimerUpgrader final : public ITimerUpgrader {
public:
    TimerUpgrader(Ref<ITimerRepository> repository, Ref<ILegacyTimerConverter> converter);

    void Upgrade() override;

private:
    const Ref<ITimerRepository> repository;
    const Ref<ILegacyTimerConverter> converter;
};

} // namespace KorvaneModules::TimeTracking
