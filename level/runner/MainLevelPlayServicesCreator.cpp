/*
 * Makes the play services for a level and announces them. The creator holds the boosters and the
 * theme factory for all levels, while the level, flow context, pool cache and elements database
 * come in with each call to Create.
 */
#include "level/runner/MainLevelPlayServicesCreator.h"

#include "level/runner/MainLevelPlayServices.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

MainLevelPlayServicesCreator::MainLevelPlayServicesCreator(
    Ref<IBoosters> boosters, Ref<IVisualLevelThemeFactory> visualLevelThemeFactory)
    : boosters(std::move(boosters))
    , visualLevelThemeFactory(std::move(visualLevelThemeFactory))
{
}

Ref<ILevelPlayServices> MainLevelPlayServicesCreator::Create(const Ref<QuarlowLevel>& level,
    const std::string& flowContext,
    const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
    const Ref<IElementsDatabaseLoader>& elementsDatabaseLoader)
{
    const Ref<ILevelPlayServices> services = MakeRef<MainLevelPlayServices>(
        level, flowContext, boosters, poolsCache, elementsDatabaseLoader, visualLevelThemeFactory);
    // Listeners get the services before the caller of Create does. If the constructor throws,
    // nothing is raised.
    levelPlayServicesCreated.Raise(services);
    return services;
}

} // namespace Client::Quarlow
