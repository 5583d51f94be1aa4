#pragma once

#include "services/settings/IUserSettings.h"

namespace Korvane {

/// Settings that are forgotten with the process, for programs that play single levels.
class InMemoryUserSettings final : public IUserSettings {
public:
    Event<>& SettingsSynced() override { return settingsSynced; }
    Event<>& SettingsSaved() override { return settingsSaved; }
    void SaveLocalSettings() override { settingsSaved.Raise(); }

protected:
    /// Made with its defaults at the first question.
    Engine::AnyRef FindSettings(Engine::TypeId type) override;

private:
    Engine::OrderedMap<Engine::TypeId, Engine::AnyRef> settings;
    Event<> settingsSynced;
    Event<> settingsSaved;
};

} // namespace Korvane
