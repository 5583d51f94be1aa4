/*
 * Declares the creator that turns a level into its play services and tells listeners about each
 * one made. Whoever wants to hear of a level's services has to subscribe before Create runs for
 * it, as the event is raised inside that call.
 */
#pragma once

#include "level/world/LevelPlayServicesFactory.h"

namespace Client::Quarlow {

class IVisualLevelThemeFactory;

/// Makes the services of every level of the game.
class MainLevelPlayServicesCreator final : public KorvaneModules::Quarlow::ILevelPlayServicesCreator {
public:
    MainLevelPlayServicesCreator(
        Ref<KorvaneModules::Quarlow::IBoosters> boosters, Ref<IVisualLevelThemeFactory> visualLevelThemeFactory);

    // Hands out the very event that Create raises, by reference, so subscriptions reach this
    // creator's own instance.
    Event<const Ref<KorvaneModules::Quarlow::ILevelPlayServices>&>& LevelPlayServicesCreated() override
    {
        return levelPlayServicesCreated;
    }
    bool CanCreate(const Ref<KorvaneModules::Quarlow::QuarlowLevel>&) override { return true; }
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> Create(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level,
        const std::string& flowContext,
        const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
        const Ref<KorvaneModules::Quarlow::IElementsDatabaseLoader>& elementsDatabaseLoader) override;

private:
    // Shared: each level's services get this same object.
    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
    Ref<IVisualLevelThemeFactory> visualLevelThemeFactory;
    Event<const Ref<KorvaneModules::Quarlow::ILevelPlayServices>&> levelPlayServicesCreated;
};

} // namespace Client::Quarlow
