/*
 * Moves the timers of the old store into today's repository. LegacyTimerStorage reads the old
 * JSON, whose start times are texts; the converter turns those into Unix seconds, and the upgrader
 * adds the timers and then empties the old store, so that the next start finds nothing to convert.
 */
#include "services/timers/internal/LegacyTimers.h"

#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "runtime/tools/DateHelper.h"
#include "services/timers/internal/LogCategory.h"

#include <stdexcept>

namespace KorvaneModules::TimeTracking {

using KorvaneLogging::Log;

namespace {

constexpr std::string_view StorageKey = "PersistedTimeStampManager";
constexpr std::string_view TimeFormat = "yyyy-MM-dd HH:mm:ss";

} // namespace

void LegacyTimerData::PreSerialize()
{
    // Without a start the text stays as it was read, so one that can't be parsed is written back
    // unchanged.
    if (StartTimeStamp)
        PersistTimeStamp = StartTimeStamp->ToText(TimeFormat);
}

void LegacyTimerData::PostDeserialize()
{
    try {
        StartTimeStamp = DateHelper::ParseDateTimeCultureSafe(PersistTimeStamp, TimeFormat);
        Log::Info(LogCategory::Instance(), [this] { return StartTimeStamp->ToText(TimeFormat); });
    } catch (const std::invalid_argument&) {
        // One bad text costs only its own timer: the converter skips entries without a start and
        // goes on with the rest.
        StartTimeStamp.reset();
    }
}

void LegacyTimerData::Describe(TypeDescription<LegacyTimerData>& type)
{
    type.Is<JSON::IJsonSerializationCallback>()
        .Json<&LegacyTimerData::PersistTimeStamp>("ts")
        .Json<&LegacyTimerData::Duration>("du")
        .Json<&LegacyTimerData::Done>("do")
        .Json<&LegacyTimerData::InGameSecondsPassed>("sp");
}

void PersistedLegacyTimersData::Describe(TypeDescription<PersistedLegacyTimersData>& type)
{
    type.Json<&PersistedLegacyTimersData::Data>("timeStamps");
}

Ref<PersistedLegacyTimersData> LegacyTimerStorage::Load()
{
    const std::string text = KorvanePlayerPrefs::GetSignedString(StorageKey);
    if (text.empty())
        return MakeRef<PersistedLegacyTimersData>();
    try {
        if (const std::optional<JsonTable> table = hashtableFromJson(text))
            return JsonSerializer::HashtableToObject<PersistedLegacyTimersData>(*table);
    } catch (const JSON::DataError& error) {
        // Goes on to the error below and to an empty record, just as text that is no JSON table
        // does.
        Engine::Log::Warning("The timers of an older version can't be read: {}", error.what());
    }
    Log::Error(LogCategory::Instance(), [] { return std::string("Persisted timers' JSON was malformatted"); });
    return MakeRef<PersistedLegacyTimersData>();
}

void LegacyTimerStorage::Save(const Ref<PersistedLegacyTimersData>& persistedLegacyTimersData)
{
    KorvanePlayerPrefs::SetSignedString(StorageKey,
        persistedLegacyTimersData ? toJson(JsonSerializer::ObjectToHashtable(persistedLegacyTimersData)) : "");
}

// Reads the store once, here. The load has to go through this->storage, because the parameter of
// that name has been moved from by then, and stored must stay declared after storage.
LegacyTimerConverter::LegacyTimerConverter(
    Ref<ILegacyTimerStorage> storage, Ref<ITimerFactory> factory, Ref<ITime> time)
    : storage(std::move(storage))
    , factory(std::move(factory))
    , time(std::move(time))
    , stored(this->storage->Load())
{
}

Timers LegacyTimerConverter::GetConvertedTimers() const
{
    Timers converted;
    for (const auto& [identifier, legacy] : stored->Data) {
        if (!legacy.StartTimeStamp) {
            Engine::Log::Warning(
                "The old timer \"{}\" is dropped: \"{}\" is no time", identifier, legacy.PersistTimeStamp);
            continue;
        }
        // A start of 1970-01-02 00:00:00 becomes 86400. Only name, start and duration are taken
        // along; the other old fields are left behind.
        const TimerData data{identifier, time->DateTimeToUnixTimestamp(*legacy.StartTimeStamp), legacy.Duration};
        converted.push_back(factory->CreateTimer(MakeRef<TimerData>(data)));
    }
    return converted;
}

void LegacyTimerConverter::ClearLegacyStorage()
{
    storage->Save(MakeRef<PersistedLegacyTimersData>());
}

TimerUpgrader::TimerUpgrader(Ref<ITimerRepository> repository, Ref<ILegacyTimerConverter> converter)
    : repository(std::move(repository))
    , converter(std::move(converter))
{
}

void TimerUpgrader::Upgrade()
{
    // Adding comes first: if the game stops in between, the old store is still whole and is
    // converted again at the next start.
    repository->AddTimers(converter->GetConvertedTimers());
    converter->ClearLegacyStorage();
}

} // namespace KorvaneModules::TimeTracking
