#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {

/// Something besides the level that the player loses by giving it up.
class ILevelConsequence {
public:
    virtual ~ILevelConsequence() = default;

    virtual bool IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) = 0;
    /// A new object, which the view that tells of it takes over. Two fit there side by side, each 440 by 460.
    virtual SceneObject& GetVisualToShow() = 0;
};

/// Puts the visual of one into the row of a view's `Losses`, which the first switches on.
void AddConsequence(SceneObject& visual, SceneObject& row);

/// Features register theirs while the systems are built.
class ILevelConsequencesRegistry {
public:
    virtual ~ILevelConsequencesRegistry() = default;

    virtual void Register(Ref<ILevelConsequence> consequence) = 0;
    /// In the order of registering.
    virtual const std::vector<Ref<ILevelConsequence>>& GetAllLevelConsequences() const = 0;
};

class LevelConsequencesRegistry final : public ILevelConsequencesRegistry {
public:
    void Register(Ref<ILevelConsequence> consequence) override { levelConsequences.push_back(std::move(consequence)); }
    const std::vector<Ref<ILevelConsequence>>& GetAllLevelConsequences() const override { return levelConsequences; }

private:
    std::vector<Ref<ILevelConsequence>> levelConsequences;
};

class LevelConsequencesSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    Ref<ILevelConsequencesRegistry> levelConsequencesRegistry = MakeRef<LevelConsequencesRegistry>();

    static void Describe(TypeDescription<LevelConsequencesSystemComposer>& type);
};

} // namespace Client
