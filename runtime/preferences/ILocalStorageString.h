#pragma once

#include <string>

namespace KorvaneModules::KorvanePrefs {

/// The place of one stored text.
class ILocalStorageString {
public:
    virtual ~ILocalStorageString() = default;

    virtual void Save(const std::string& data) = 0;
    /// Empty when there is none.
    virtual std::string Load() = 0;
    virtual bool Exists() = 0;
    virtual void Delete() = 0;
};

} // namespace KorvaneModules::KorvanePrefs
