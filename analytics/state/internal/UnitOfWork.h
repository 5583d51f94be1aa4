#pragma once

#include "engine/core/Ref.h"

#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// A store that changes in memory and is written in one go.
class IUnitOfWork {
public:
    virtual ~IUnitOfWork() = default;

    bool IsDirty() const { return isDirty; }
    void SetIsDirty(bool value) { isDirty = value; }
    /// Leaves it dirty.
    virtual void Commit() = 0;

private:
    bool isDirty = false;
};

/// Writes those of its units that have changed, in their order.
class CompositeUnitOfWork final : public IUnitOfWork {
public:
    explicit CompositeUnitOfWork(std::vector<Engine::Ref<IUnitOfWork>> units)
        : units(std::move(units))
    {
    }

    void Commit() override
    {
        for (const Engine::Ref<IUnitOfWork>& unit : units) {
            if (unit->IsDirty()) {
                unit->Commit();
                unit->SetIsDirty(false);
            }
        }
    }

private:
    const std::vector<Engine::Ref<IUnitOfWork>> units;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
