/*
 * Gives access to a settings entry through a small getter that asks the store again on each Get,
 * so its holder keeps up when the store puts a new object in the place of an old one. The
 * factory's public template builds the getters around the store that the concrete factory returns
 * from UserSettings().
 */
#pragma once

#include "services/settings/IUserSettings.h"

namespace Shared::UserSettings::Module {
// Declared ahead because GetUserSettings names it; the full definition below is needed once that
// template is instantiated.
template <class T> class UserSettingsGetter;
}

namespace KorvaneModules::UserSettings {

/// One entry of the player's settings, whichever object it is at the moment.
template <class T> class IUserSettingsGetter {
public:
    virtual ~IUserSettingsGetter() = default;
    virtual Ref<T> Get() const = 0;
};

class IUserSettingsGetterFactory {
public:
    virtual ~IUserSettingsGetterFactory() = default;

    template <class T> Ref<IUserSettingsGetter<T>> GetUserSettings() const
    {
        return MakeRef<::Shared::UserSettings::Module::UserSettingsGetter<T>>(UserSettings());
    }

protected:
    virtual Ref<Korvane::IUserSettings> UserSettings() const = 0;
};

} // namespace KorvaneModules::UserSettings

namespace Shared::UserSettings::Module {

using Engine::Ref;

template <class T> class UserSettingsGetter final : public KorvaneModules::UserSettings::IUserSettingsGetter<T> {
public:
    explicit UserSettingsGetter(Ref<Korvane::IUserSettings> userSettings)
        : userSettings(std::move(userSettings))
    {
    }
    // Nothing is cached: after a restore or reset the store holds another object, so keep the
    // getter and not its result.
    Ref<T> Get() const override { return userSettings->template GetSettings<T>(); }

private:
    const Ref<Korvane::IUserSettings> userSettings;
};

class UserSettingsGetterFactory final : public KorvaneModules::UserSettings::IUserSettingsGetterFactory {
public:
    explicit UserSettingsGetterFactory(Ref<Korvane::IUserSettings> userSettings)
        : userSettings(std::move(userSettings))
    {
    }

protected:
    Ref<Korvane::IUserSettings> UserSettings() const override { return userSettings; }

private:
    const Ref<Korvane::IUserSettings> userSettings;
};

} // namespace Shared::UserSettings::Module
