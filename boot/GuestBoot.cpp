#include "boot/GuestBoot.h"

#include "composition/DIContainer.h"
#include "engine/scene/Scene.h"
#include "level/databases/LevelFiles.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "meta/mainflow/VisualReminders.h"

#include <algorithm>

using namespace KorvaneModules::Quarlow;

GuestBoot& GuestBoot::StartAt(const std::string& levelName)
{
    LevelFiles::Load(levelName); // names what is wrong before anything is shown
    const std::vector<std::string> names = LevelFiles::Names();
    GuestBoot& boot = Engine::Scene::Create("Boot").AddComponent<GuestBoot>();
    boot.firstLevelNumber = 1 + static_cast<int>(std::ranges::find(names, levelName) - names.begin());
    return boot;
}

Fibers::Routine GuestBoot::LoadAssets(DIContainer* diContainer)
{
    return systemsLoaderRegistry.LoadSystems(&diContainer->Resolver());
}

Fibers::Routine GuestBoot::StartGame(Engine::Ref<IDIInstanceLocator> locator)
{
    locator->Get<ILevelProgressionGetter>()->Get()->SetNextLevelToPlay(firstLevelNumber);
    for (;;) {
        GiveStartingStock(*locator, true);
        co_yield PlayNextLevel(locator);
        locator->Get<Client::VisualReminders>()->ClearReminders<Client::Quarlow::LevelCompletedVisualReminder>();
    }
}
