#pragma once

#include "engine/core/TypeId.h"

#include <vector>

namespace KorvaneModules::Bootstrapping {

/// What a bootstrapper is to build.
class IComposerRepository {
public:
    virtual ~IComposerRepository() = default;

    virtual std::vector<Engine::TypeId> ToList() const = 0;
    /// Throws at the first that is no registered builder or composer; those before it stay.
    virtual void AddComposerTypes(const std::vector<Engine::TypeId>& types) = 0;
};

class ComposerRepository final : public IComposerRepository {
public:
    std::vector<Engine::TypeId> ToList() const override { return composerTypes; }
    void AddComposerTypes(const std::vector<Engine::TypeId>& types) override;

private:
    std::vector<Engine::TypeId> composerTypes;
};

} // namespace KorvaneModules::Bootstrapping
