#pragma once

#include "engine/scene/Component.h"
#include "meta/mainflow/LevelConsequences.h"

#include <vector>

namespace Engine {
class Image;
class Sprite;
} // namespace Engine

namespace Client::WinStreak {

class IWinStreak;

/// The picture of the tier that is at stake.
class WinStreakConsequenceUI final : public Component {
public:
    Handle<Engine::Image> icon;
    /// From tier 0 up, at least one. The last stands for all higher tiers.
    std::vector<Ref<Engine::Sprite>> tieredIcons;

    void ShowTier(int tier);

    static void Describe(TypeDescription<WinStreakConsequenceUI>& type);
};

class WinStreakLevelConsequence final : public ILevelConsequence {
public:
    explicit WinStreakLevelConsequence(Ref<IWinStreak> winStreak);

    bool IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) override;
    SceneObject& GetVisualToShow() override;

private:
    const Ref<IWinStreak> winStreak;
};

} // namespace Client::WinStreak
