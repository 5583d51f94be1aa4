/*
 * Boots the game straight into levels and plays one session after another without ever coming to
 * the main screen. StartAt begins at a baked level, StartWith plays a level that the caller hands
 * over. Both only create the boot object and leave their wish in a field, which ConfigureDI or
 * StartGame reads later. Bindings, stock and sessions come from Boot_DI, and only the steps that
 * differ are replaced here.
 */
#include "boot/GuestBoot.h"

#include "composition/DIContainer.h"
#include "composition/IDIConfiguration.h"
#include "engine/scene/Scene.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/EditorLevelDatabaseFromSources.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/LevelSessionRunner.h"
#include "meta/mainflow/VisualReminders.h"

#include <algorithm>

using namespace KorvaneModules::LevelAssetFramework;
using namespace KorvaneModules::Quarlow;
using Engine::MakeRef;
using Engine::Ref;

namespace {

// Gives the same database for whatever name is asked, so the single level is found through each of
// them.
class OneLevel final : public ILevelAssetDatabaseGetter {
public:
    explicit OneLevel(const Ref<QuarlowLevel>& level)
    {
        const auto sources = MakeRef<MainLevelAssetDatabaseWithSources>();
        sources->mainLevels = {level};
        database = MakeRef<EditorLevelDatabaseFromSources>(
            sources, MakeRef<Client::LevelAssetDatabase::CustomMetaDataExtractor>());
    }
    Ref<ILevelAssetDatabase> Get(std::string_view) override { return database; }

private:
    Ref<ILevelAssetDatabase> database;
};

} // namespace

GuestBoot& GuestBoot::StartAt(const std::string& levelName)
{
    LevelFiles::Load(levelName); // names what is wrong before anything is shown
    const std::vector<std::string> names = LevelFiles::Names();
    GuestBoot& boot = Engine::Scene::Create("Boot").AddComponent<GuestBoot>();
    // Levels count from 1: the third name has index 2 and gets number 3. A name that isn't in the
    // list would give one more than the number of levels.
    boot.firstLevelNumber = 1 + static_cast<int>(std::ranges::find(names, levelName) - names.begin());
    return boot;
}

GuestBoot& GuestBoot::StartWith(Ref<QuarlowLevel> level)
{
    GuestBoot& boot = Engine::Scene::Create("Boot").AddComponent<GuestBoot>();
    // Set after AddComponent has returned, so the boot must not configure the container before
    // that. If it did, ConfigureDI would find no level and keep the usual database.
    boot.onlyLevel = std::move(level);
    return boot;
}

void GuestBoot::ConfigureDI(IDIConfiguration& configuration, DIContainer& diContainer)
{
    // The usual bindings go in first, and those below are made on top of them.
    Boot_DI::ConfigureDI(configuration, diContainer);
    if (onlyLevel)
        configuration.ForAll().WhenInjecting<ILevelAssetDatabaseGetter>().UseObject(MakeRef<OneLevel>(onlyLevel));
    // Whatever would come before a level registers where no session looks.
    configuration.ForAll()
        .WhenInjecting<KorvaneModules::LevelSessionRunner::IContextBasedPreAttemptFactoryRegistry>()
        .UseObject(MakeRef<KorvaneModules::LevelSessionRunner::PreAttemptFactory>());
}

Fibers::Routine GuestBoot::LoadAssets(DIContainer* diContainer)
{
    // Loads the systems alone and passes on the registry's routine, without the progress trackers
    // that LoadWithProgress takes.
    return systemsLoaderRegistry.LoadSystems(&diContainer->Resolver());
}

Fibers::Routine GuestBoot::StartGame(Engine::Ref<IDIInstanceLocator> locator)
{
    // Done once, before the first session. After that, PlayNextLevel takes the level to retry or
    // the next one, as in the normal game.
    locator->Get<ILevelProgressionGetter>()->Get()->SetNextLevelToPlay(firstLevelNumber);
    for (;;) {
        // Lives are filled up before each session, so the loop can't come to a stop for want of
        // them. Coins are always allowed, but come only when none are left.
        GiveStartingStock(*locator, true);
        co_yield PlayNextLevel(locator);
        // No main screen follows that would show these reminders, so without this they would stay
        // behind after each session of an endless loop.
        locator->Get<Client::VisualReminders>()->ClearReminders<Client::Quarlow::LevelCompletedVisualReminder>();
    }
}
