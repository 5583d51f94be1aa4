#pragma once

#include "composition/Names.h"

#include <string>
#include <vector>

namespace KorvaneModules::DI {

/// Lists the registered types of some modules, in the order of their registration.
class ConfigurableTypeEnumeratorBase {
public:
    virtual ~ConfigurableTypeEnumeratorBase() = default;

    virtual std::vector<TypeId> Enumerate() const;

protected:
    /// A module is taken when its name contains one of these.
    virtual std::vector<std::string> GetAssemblyNameWhiteList() const = 0;
    /// A type is left out when its namespace contains one of these.
    virtual std::vector<std::string> GetNamespaceBlackList() const = 0;
};

/// The game's own types and those of its packages.
class DefaultKorvaneTypeEnumerator final : public ConfigurableTypeEnumeratorBase {
protected:
    std::vector<std::string> GetAssemblyNameWhiteList() const override;
    std::vector<std::string> GetNamespaceBlackList() const override;
};

} // namespace KorvaneModules::DI
