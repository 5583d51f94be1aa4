#pragma once

#include "services/settings/IUserSettings.h"

namespace KorvaneModules::UserSettings {

/// One entry of the player's settings, whichever object it is at the moment.
template <class T> class IUserSettingsGetter {
public:
    virtual ~IUserSettingsGetter() = default;
    virtual Ref<T> Get() const = 0;
};

template <class T> class UserSettingsGetter final : public IUserSettingsGetter<T> {
public:
    explicit UserSettingsGetter(Ref<Korvane::IUserSettings> userSettings)
        : userSettings(std::move(userSettings))
    {
    }
    Ref<T> Get() const override { return userSettings->template GetSettings<T>(); }

private:
    const Ref<Korvane::IUserSettings> userSettings;
};

class IUserSettingsGetterFactory {
public:
    virtual ~IUserSettingsGetterFactory() = default;

    template <class T> Ref<IUserSettingsGetter<T>> GetUserSettings() const
    {
        return MakeRef<UserSettingsGetter<T>>(UserSettings());
    }

protected:
    virtual Ref<Korvane::IUserSettings> UserSettings() const = 0;
};

class UserSettingsGetterFactory final : public IUserSettingsGetterFactory {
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

} // namespace KorvaneModules::UserSettings
