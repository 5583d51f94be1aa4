#pragma once

#include <stdexcept>

class JsonTable;

namespace KorvaneModules::UserSettings::Validation {

class InvalidKeyException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Looks at each provider's entry before it is written; an error keeps it from being written.
class IUserSettingsDataValidation {
public:
    virtual ~IUserSettingsDataValidation() = default;
    virtual void Validate(const JsonTable& table) const = 0;
};

/// A player's progress is written whatever it looks like.
class ProductionUserSettingsValidation final : public IUserSettingsDataValidation {
public:
    void Validate(const JsonTable&) const override { }
};

/// Refuses keys with "." or "$", at any depth: the cloud would read them as paths and orders.
class DevelopmentUserSettingsValidation final : public IUserSettingsDataValidation {
public:
    void Validate(const JsonTable& table) const override;
};

} // namespace KorvaneModules::UserSettings::Validation
