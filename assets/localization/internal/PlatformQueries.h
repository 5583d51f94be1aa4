/*
 * Small interfaces for what the language code wants to know of the app, the device and the editor,
 * each with the implementation used at run time. The implementations hold no state: they pass the
 * question on or give a fixed answer. Code that takes the interfaces can be given other answers.
 */
#pragma once

#include "engine/device/DeviceFacts.h"
#include "runtime/device/SystemInfoHelper.h"

#include <string>

namespace KorvaneModules::Localization {

class IApplicationQuery {
public:
    virtual ~IApplicationQuery() = default;

    virtual bool isPlaying() const = 0;
    virtual bool isEditor() const = 0;
    virtual Engine::SystemLanguage systemLanguage() const = 0;
};

class ApplicationQuery final : public IApplicationQuery {
public:
    bool isPlaying() const override { return true; }
    bool isEditor() const override { return SystemInfoHelper::IsEditor(); }
    // Asked of the engine at each call; nothing is kept here.
    Engine::SystemLanguage systemLanguage() const override { return Engine::DeviceFacts::Current().language; }
};

class ISystemInfoQuery {
public:
    virtual ~ISystemInfoQuery() = default;

    /// "BR"; empty when the locale names no country.
    virtual std::string GetLocaleCountryCode() const = 0;
};

class SystemInfoQuery final : public ISystemInfoQuery {
public:
    std::string GetLocaleCountryCode() const override { return SystemInfoHelper::GetLocaleCountryCode(); }
};

class IEditorPreferencesQuery {
public:
    virtual ~IEditorPreferencesQuery() = default;

    /// `value` when there is none under the key.
    virtual int32_t GetInt(const std::string& key, int32_t value) const = 0;
    virtual void SetInt(const std::string& name, int32_t value) = 0;
};

/// A device has no editor.
class EditorPreferencesQuery final : public IEditorPreferencesQuery {
public:
    // Returns the caller's own default, so with this class EditorLanguageDetector reports the
    // default language.
    int32_t GetInt(const std::string&, int32_t value) const override { return value; }
    // Dropped: a GetInt for the same name still gives the caller's default.
    void SetInt(const std::string&, int32_t) override { }
};

} // namespace KorvaneModules::Localization
