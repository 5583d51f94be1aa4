#pragma once

#include "foundation/EngineNames.h"
#include "level/world/ILevelPlayServices.h"

#include <memory>
#include <string_view>

namespace Client::Quarlow {
class IVisualLevelThemeFactory;
} // namespace Client::Quarlow

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}

namespace KorvaneModules::Quarlow {
class IElementsDatabaseLoader;
class MainWorld;
class QuarlowLevel;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

/// The services of one level of the game. Made with the level's world, which the level's runner builds later.
class MainLevelPlayServices final : public KorvaneModules::Quarlow::ILevelPlayServices {
public:
    static constexpr const char* MAIN_LEVEL_PREFAB_PATH = "Levels/Main/MainQuarlowWorld";

    /// Throws, and leaves nothing in the scene, without the world's template or for a level without time or meta data.
    MainLevelPlayServices(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level, std::string_view flowContext,
        Ref<KorvaneModules::Quarlow::IBoosters> boosters,
        const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
        const Ref<KorvaneModules::Quarlow::IElementsDatabaseLoader>& elementsDatabaseLoader,
        const Ref<IVisualLevelThemeFactory>& visualLevelThemeFactory);
    ~MainLevelPlayServices() override;

    KorvaneModules::Quarlow::IWorld& World() override;
    KorvaneModules::Quarlow::ILevelTime& Time() override { return *time; }
    KorvaneModules::Quarlow::IHole& Hole() override;
    KorvaneModules::Quarlow::IHoleSizeProgression& HoleSizeProgression() override { return *holeSizeProgression; }
    KorvaneModules::Quarlow::ILevelCameras& Cameras() override;
    KorvaneModules::Quarlow::IBoosters& Boosters() override { return *boosters; }
    IInGameTutorialRunner& InGameTutorialRunner() override { return *inGameTutorialRunner; }
    ILevelGoals& LevelGoals() override { return *levelGoals; }
    KorvaneModules::Quarlow::LevelType GetLevelType() const override { return levelType; }
    void TearDown() override;

    /// Only the normal flow teaches: whoever replays a level has been through its steps.
    static bool IsAllowedToShowTutorial(std::string_view flowContext);

private:
    Handle<KorvaneModules::Quarlow::MainWorld> world;
    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
    std::unique_ptr<KorvaneModules::Quarlow::ILevelTime> time;
    KorvaneModules::Quarlow::LevelType levelType = KorvaneModules::Quarlow::LevelType::Normal;
    std::unique_ptr<KorvaneModules::Quarlow::IHoleSizeProgression> holeSizeProgression;
    std::unique_ptr<IInGameTutorialRunner> inGameTutorialRunner;
    Ref<ILevelGoals> levelGoals;
};

} // namespace Client::Quarlow
