#pragma once

#include <string>

namespace KorvaneModules::DI {

class DIContainer;

/// Is told that a container was made, and where.
class IDIContainerEventListener {
public:
    virtual ~IDIContainerEventListener() = default;
    virtual void DIContainerConstructed(DIContainer& container, const std::string& file, const std::string& member) = 0;
};

} // namespace KorvaneModules::DI
