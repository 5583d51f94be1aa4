/*
 * Creates one type module and passes it by reference to the register function of each package, so
 * that all their types end up together. FeatureInfoView has no such function and is added
 * directly.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "meta/features/FeatureInfoView.h"

using Engine::Types;

void RegisterMetaTypes()
{
    Engine::TypeModule& display = Types::AddModule("com.vudaradidave.level-display");
    Client::Quarlow::RegisterHudTypes(display);
    Client::ViewControllers::RegisterLevelFlowTypes(display);
    display.Add<Client::FeatureInfoView>();
    Client::WinStreak::RegisterWinStreakTypes(display);
    Client::RegisterCollectionEventTypes(display);
    Client::RegisterCompletionistTypes(display);
    Client::MainFlow::RegisterMainFlowTypes(display);
}
