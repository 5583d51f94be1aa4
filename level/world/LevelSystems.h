#pragma once

#include "foundation/EngineNames.h"

#include <stdexcept>

namespace KorvaneModules::Quarlow {

/// Objects of one level, each known by one type.
class ILevelSystems {
public:
    virtual ~ILevelSystems() = default;

    /// Throws when none was added as a T.
    template <class T> Ref<T> GetSystem() const { return std::static_pointer_cast<T>(Get(typeid(T))); }

protected:
    virtual std::shared_ptr<void> Get(Engine::TypeId type) const = 0;
};

class LevelSystems final : public ILevelSystems {
public:
    /// Throws when one was added as a T already.
    template <class T> void AddSystem(const Ref<T>& system) { Add(typeid(T), system.Shared()); }

protected:
    std::shared_ptr<void> Get(Engine::TypeId type) const override;

private:
    void Add(Engine::TypeId type, std::shared_ptr<void> system);

    OrderedMap<Engine::TypeId, std::shared_ptr<void>> systems;
};

} // namespace KorvaneModules::Quarlow
