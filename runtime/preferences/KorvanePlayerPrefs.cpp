/*
 * Keeps small values in the engine's preferences under the MD5 of their names, so that setters,
 * getters, checks and deletions all go through HashName. Bools are stored as ints, and signed
 * texts as plain texts with their signature appended, which reading checks and cuts off again.
 * Save merely sets savePending; the lifecycle component that Configure puts into the scene turns
 * it into a call of SaveImmediate.
 */
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "engine/text/Hashes.h"
#include "engine/text/Text.h"
#include "runtime/preferences/KorvanePlayerPrefsLifecycle.h"
#include "runtime/preferences/KorvanePrefsExtensions.h"

#include <unordered_map>

using Engine::Preferences;

namespace {

constexpr size_t SignatureLength = 64;

/// A build with another secret would lose the player all they have, an entry at a time: one line for all of them.
void ReportForeignEntry(std::string_view name)
{
    // Without a value only the plain line is written. An empty text means that the copy failed,
    // any other text says where it is.
    const std::optional<std::string> copy = Preferences::KeepForeign();
    if (!copy) {
        Engine::Log::Plain("The stored entry \"{}\" has a wrong signature too", name);
        return;
    }
    Engine::Log::Error("The stored entry \"{}\" has a wrong signature. All such entries are deleted; {}", name,
        copy->empty() ? "no copy could be kept" : "what was stored is kept in " + *copy);
}

} // namespace

bool KorvanePlayerPrefs::savePending = false;

void KorvanePlayerPrefs::Configure(std::function<bool()> pauseSave, int32_t minimumSecondsBetweenSaves)
{
    // A further call finds the component that is already there and only replaces its settings, so
    // the saves keep a single timer.
    auto lifecycle = Engine::Scene::FindAny<KorvanePlayerPrefsLifecycle>();
    if (!lifecycle) {
        Engine::SceneObject& object = Engine::Scene::Create("KorvanePlayerPrefsLifecycle");
        object.KeepAcrossScenes();
        lifecycle = object.AddComponent<KorvanePlayerPrefsLifecycle>();
    }
    lifecycle->pauseSave = std::move(pauseSave);
    lifecycle->minimumSecondsBetweenSaves = minimumSecondsBetweenSaves;
}

bool KorvanePlayerPrefs::SaveImmediate()
{
    return Preferences::Save();
}

void KorvanePlayerPrefs::SetBool(std::string_view name, bool value)
{
    SetInt(name, value ? 1 : 0);
}

bool KorvanePlayerPrefs::GetBool(std::string_view name, bool defaultValue)
{
    // A stored int other than 1 reads as false, even when the default is true.
    return GetInt(name, defaultValue ? 1 : 0) == 1;
}

void KorvanePlayerPrefs::SetInt(std::string_view name, int32_t value)
{
    Preferences::SetInt(HashName(name), value);
}

int32_t KorvanePlayerPrefs::GetInt(std::string_view name, int32_t defaultValue)
{
    return Preferences::GetInt(HashName(name), defaultValue);
}

void KorvanePlayerPrefs::SetFloat(std::string_view name, float value)
{
    Preferences::SetFloat(HashName(name), value);
}

float KorvanePlayerPrefs::GetFloat(std::string_view name, float defaultValue)
{
    return Preferences::GetFloat(HashName(name), defaultValue);
}

void KorvanePlayerPrefs::SetString(std::string_view name, std::string value)
{
    Preferences::SetText(HashName(name), std::move(value));
}

std::string KorvanePlayerPrefs::GetString(std::string_view name, std::string_view defaultValue)
{
    return Preferences::GetText(HashName(name), defaultValue);
}

void KorvanePlayerPrefs::SetSignedString(std::string_view name, std::string_view value)
{
    // The name goes in as the salt, so a signed text that is moved to another name no longer fits.
    // "abc" is stored as 3 + 64 = 67 characters.
    SetString(name, std::string(value) + KorvanePrefsExtensions::KorvanePlayerPrefsHash(value, name));
}

std::string KorvanePlayerPrefs::GetSignedString(std::string_view name, std::string_view defaultValue)
{
    std::string stored = GetString(name);
    // A missing entry reads as an empty text and ends here too, with neither report nor deletion.
    // A text has at least as many bytes as UTF-16 units, so the subtractions below can't go under
    // zero. Exactly 64 characters pass and are checked as the signature of an empty text.
    if (Engine::Text::Utf16Length(stored) < SignatureLength)
        return std::string(defaultValue);
    const std::string signature = stored.substr(stored.size() - SignatureLength);
    stored.resize(stored.size() - SignatureLength);
    if (signature != KorvanePrefsExtensions::KorvanePlayerPrefsHash(stored, name)) {
        // This has to come before the deletion, or the copy would lack this very entry.
        ReportForeignEntry(name);
        DeleteKey(name);
        return std::string(defaultValue);
    }
    return stored;
}

bool KorvanePlayerPrefs::HasKey(std::string_view name)
{
    return Preferences::Has(HashName(name));
}

void KorvanePlayerPrefs::DeleteKey(std::string_view name)
{
    Preferences::Delete(HashName(name));
}

const std::string& KorvanePlayerPrefs::HashName(std::string_view name)
{
    // Holds one entry for each name ever asked for. References into an unordered_map outlast later
    // insertions, so callers may keep what they get. There is no lock around it.
    static std::unordered_map<std::string, std::string> hashLookup;
    const auto [place, isNew] = hashLookup.try_emplace(std::string(name));
    if (isNew)
        place->second = Engine::Hashes::Of(Engine::HashKind::Md5, name);
    return place->second;
}
