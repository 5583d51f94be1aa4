/*
 * Looks up the text of a BuildConstant. A fixed one returns its own value without touching the
 * settings file; for the others Value tries the development name if that is preferred, then the
 * plain name, in one table shared by all constants.
 */
#include "runtime/constants/BuildConstant.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "runtime/json/JsonText.h"

#include <stdexcept>

namespace {

/// Messages name the file and the setting, never a value.
JsonTable ReadSettings()
{
    const std::string& file = Engine::Folders::SettingsFile();
    std::optional<JsonTable> settings = hashtableFromJson(Engine::Files::ReadText(file));
    if (!settings)
        throw std::runtime_error("The settings file is no JSON table: " + file);
    return std::move(*settings);
}

} // namespace

std::string BuildConstant::Value() const
{
    if (settingsName.empty())
        return std::string(value);
    // Read once, on first use, so later changes to the file go unseen. If ReadSettings throws, the
    // static stays uninitialized and the next call tries again.
    static const JsonTable settings = ReadSettings();
    if (prefersDevelopment) {
        if (const std::string* const own = settings["DEVELOPMENT_" + std::string(settingsName)].As<std::string>())
            return *own;
    }
    // An optional setting that is present but isn't a text still throws below.
    if (isOptional && !settings.Contains(settingsName))
        return "";
    const std::string* const text = settings[settingsName].As<std::string>();
    if (!text) {
        throw std::runtime_error(
            "The settings file has no text \"" + std::string(settingsName) + "\": " + Engine::Folders::SettingsFile());
    }
    return *text;
}
