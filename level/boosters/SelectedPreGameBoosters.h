/*
 * Holds the player's choice of boosters behind two interfaces, one for reading and one for
 * changing it. Both look at the same list in SelectedPreGameBoosters, so a change shows at once to
 * those who only read.
 */
#pragma once

#include "foundation/EngineNames.h"
#include "level/boosters/IBooster.h"

#include <vector>

namespace Client {

// For code that shows or uses the selection but has no business changing it.
class IReadOnlySelectedPreGameBoosters {
public:
    virtual ~IReadOnlySelectedPreGameBoosters() = default;

    virtual const std::vector<Ref<KorvaneModules::Quarlow::IBooster>>& SelectedDefinitions() const = 0;
};

/// A list of chosen boosters. One that is selected twice is in it twice.
class ISelectedPreGameBoosters : public IReadOnlySelectedPreGameBoosters {
public:
    // Stays true after a Deselect if the booster was selected more than once.
    virtual bool IsSelected(const Ref<KorvaneModules::Quarlow::IBooster>& definition) const = 0;
    virtual void Select(Ref<KorvaneModules::Quarlow::IBooster> definition) = 0;
    /// Takes it out once.
    virtual void Deselect(const Ref<KorvaneModules::Quarlow::IBooster>& definition) = 0;
    virtual void DeselectAll() = 0;
};

class SelectedPreGameBoosters final : public ISelectedPreGameBoosters {
public:
    const std::vector<Ref<KorvaneModules::Quarlow::IBooster>>& SelectedDefinitions() const override
    {
        // This is the live list and no copy. Selecting or deselecting while looping over it can
        // invalidate the iterators.
        return selectedDefinitions;
    }
    bool IsSelected(const Ref<KorvaneModules::Quarlow::IBooster>& definition) const override;
    void Select(Ref<KorvaneModules::Quarlow::IBooster> definition) override;
    void Deselect(const Ref<KorvaneModules::Quarlow::IBooster>& definition) override;
    void DeselectAll() override { selectedDefinitions.clear(); }

private:
    std::vector<Ref<KorvaneModules::Quarlow::IBooster>> selectedDefinitions;
};

} // namespace Client
