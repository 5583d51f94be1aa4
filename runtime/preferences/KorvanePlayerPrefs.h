#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

/// Small local state of every package, on top of the engine layer's preferences. The file shows no readable names, and
/// a signed text that was changed outside the game is dropped. Main thread only.
class KorvanePlayerPrefs {
public:
    class KorvanePlayerPrefsLifecycle;

    /// From here on a `Save` is carried out late in a frame, when that many seconds have passed since the last and
    /// `pauseSave`, if given, doesn't object. The game needn't: the engine layer writes what changed by itself, a
    /// second later at most, and whatever `pauseSave` says.
    static void Configure(std::function<bool()> pauseSave, int32_t minimumSecondsBetweenSaves = 10);
    /// Only asks for it.
    static void Save() { savePending = true; }
    /// Returns when everything is safe on the disk; false when it could not be written. The player's settings join
    /// the preferences only at the end of the frame: `IUserSettings::SaveImmediate` takes them along.
    static bool SaveImmediate();

    static void SetBool(std::string_view name, bool value);
    static bool GetBool(std::string_view name, bool defaultValue = false);
    static void SetInt(std::string_view name, int32_t value);
    static int32_t GetInt(std::string_view name, int32_t defaultValue = 0);
    static void SetFloat(std::string_view name, float value);
    static float GetFloat(std::string_view name, float defaultValue = 0.0f);
    static void SetString(std::string_view name, std::string value);
    static std::string GetString(std::string_view name, std::string_view defaultValue = "");

    static void SetSignedString(std::string_view name, std::string_view value);
    /// The default also for an entry whose signature is wrong, which is deleted. Before a run deletes its first one, it
    /// keeps a copy of all that is stored.
    static std::string GetSignedString(std::string_view name, std::string_view defaultValue = "");
    // The same by their older names. Nothing is encrypted.
    static void SetSecuredString(std::string_view name, std::string_view value) { SetSignedString(name, value); }
    static std::string GetSecuredString(std::string_view name, std::string_view defaultValue = "")
    {
        return GetSignedString(name, defaultValue);
    }

    static bool HasKey(std::string_view name);
    static void DeleteKey(std::string_view name);
    /// The key under which the value of that name is stored.
    static const std::string& HashName(std::string_view name);

private:
    static bool savePending;
};
