/*
 * Keeps the preferences in memory and writes them as a whole. Setters and `Delete` raise
 * `state.revision` when something changes; while the file reports another revision as safe, a
 * write is owed. `WriteIfDue` hands it to a worker, at most once per second, and `Save` does it at
 * once on the calling thread. Getters and setters reach the living object through `Current`, which
 * demands the main thread.
 */
#include "engine/storage/Preferences.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Workers.h"
#include "engine/storage/Folders.h"
#include "engine/storage/internal/PreferencesFile.h"

#include <utility>

namespace Engine {

namespace {

constexpr double SecondsBetweenWrites = 1.0;

Preferences* currentPreferences = nullptr;
bool endedUnsaved = false;

// The type has to match as well: a number set with `SetInt` gives the fallback when asked for with
// `GetFloat`.
template <class Value> Value Get(const PreferenceValues& values, std::string_view key, const Value& fallback)
{
    const PreferenceValue* const found = values.Find(std::string(key));
    const Value* const value = found ? std::get_if<Value>(found) : nullptr;
    return value ? *value : fallback;
}

} // namespace

struct Preferences::Store {
    /// What is on the disk has the revision `file->SafeRevision()`.
    PreferencesState state;
    Ref<PreferencesFile> file;
    Ref<Task> writing;
    // With this start the first write is due even at time 0: 0 - (-1) isn't less than 1.
    double lastWriteAt = -SecondsBetweenWrites; // by a frame
    bool hasKeptForeign = false;

    bool IsChanged() const { return file->SafeRevision() != state.revision; }
    Ref<Task> Write() const
    {
        // Both are captured by value: the worker writes this snapshot while the main thread goes
        // on changing `state`, and its reference keeps the file alive when the store is gone.
        return Workers::Run([file = file, state = state] { file->Write(state); });
    }
    void Set(std::string_view key, PreferenceValue value)
    {
        // An equal value leaves the revision alone and so causes no write.
        PreferenceValue* const present = state.values.Find(std::string(key));
        if (present && *present == value)
            return;
        state.values.Set(std::string(key), std::move(value));
        ++state.revision;
    }
};

Preferences::Preferences()
    : store(std::make_unique<Store>())
{
    store->file = MakeRef<PreferencesFile>(Folders::Persistent());
    store->state = store->file->ReadAndMend();
    currentPreferences = this;
}

Preferences::~Preferences()
{
    // Kept outside the object, because `HaveEndedUnsaved` can be asked when there is no store any
    // more.
    endedUnsaved = store->file->HasLastWriteFailed();
    currentPreferences = nullptr;
}

Preferences& Preferences::Current()
{
    MainThread::Require("the preferences");
    if (!currentPreferences)
        ThrowNone(typeid(Preferences));
    return *currentPreferences;
}

int32_t Preferences::GetInt(std::string_view key, int32_t fallback)
{
    return Get(Current().store->state.values, key, fallback);
}

float Preferences::GetFloat(std::string_view key, float fallback)
{
    return Get(Current().store->state.values, key, fallback);
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback)
{
    return Get(Current().store->state.values, key, std::string(fallback));
}

void Preferences::SetInt(std::string_view key, int32_t value)
{
    Current().store->Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value)
{
    Current().store->Set(key, value);
}

void Preferences::SetText(std::string_view key, std::string value)
{
    Current().store->Set(key, std::move(value));
}

bool Preferences::Has(std::string_view key)
{
    return Current().store->state.values.Contains(std::string(key));
}

void Preferences::Delete(std::string_view key)
{
    Store& store = *Current().store;
    if (store.state.values.Remove(std::string(key)))
        ++store.state.revision;
}

std::vector<std::string> Preferences::Keys()
{
    std::vector<std::string> keys;
    for (const auto& [key, value] : Current().store->state.values)
        keys.push_back(key);
    return keys;
}

bool Preferences::Save()
{
    const Store& store = *Current().store;
    // Waits for a worker that is writing right now, and its older data can't come later.
    return !store.IsChanged() || store.file->Write(store.state);
}

Ref<Task> Preferences::SaveOnWorker()
{
    // Writes even when nothing has changed. `WriteIfDue` doesn't know of this task and may start
    // another beside it.
    return Current().store->Write();
}

bool Preferences::HasLastWriteFailed()
{
    return Current().store->file->HasLastWriteFailed();
}

std::optional<std::string> Preferences::KeepForeign()
{
    Store& store = *Current().store;
    // Only the first call sets something aside; the flag is raised before the outcome is known.
    if (std::exchange(store.hasKeptForeign, true))
        return std::nullopt;
    return store.file->SetAside(PreferencesText::Write(store.state), "foreign");
}

bool Preferences::HaveEndedUnsaved()
{
    return endedUnsaved;
}

void Preferences::WriteIfDue()
{
    const double now = Clock::RealTime();
    if (!store->IsChanged() || (store->writing && !store->writing->IsDone())
        || now - store->lastWriteAt < SecondsBetweenWrites)
        return;
    // The pause counts from the start of a write, so a failing one isn't repeated in every frame.
    store->lastWriteAt = now;
    store->writing = store->Write();
}

void Preferences::Abandon()
{
    store->file->Close();
}

} // namespace Engine
