#include "services/settings/BakedSettingsProviders.h"

#include "analytics/funnel/FirstTimeExperiencePersistableState.h"
#include "assets/localization/LanguageOverridePersistentState.h"
#include "economy/iap/PersistableState.h"
#include "economy/inventory/PersistableState.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "engine/types/Types.h"
#include "level/progression/LevelProgression.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/winstreak/WinStreakPersistableState.h"
#include "meta/levelflow/EndOfContentLoop.h"
#include "presentation/haptics/HapticFeedbackSettings.h"
#include "presentation/tutorials/components/TutorialPersistableState.h"
#include "presentation/tutorials/views/TutorialPersistableState.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::UserSettings {

namespace {

bool IsPersistableState(Engine::TypeId type)
{
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    return info && info->IsA(typeid(Korvane::IPersistableStateBase));
}

} // namespace

Korvane::SettingsProviders BakedSettingsProviders::GetBakedMap()
{
    return GetMap({
        typeid(::Client::HapticFeedbackPersistableState),
        typeid(::Client::TutorialPersistableState),
        typeid(::Client::WinStreak::WinStreakPersistableState),
        typeid(::Client::FirstTimeUserExperience::FirstTimeExperiencePersistableState),
        typeid(::Client::EOC::EndOfContentLoopPersistence),
        typeid(::Client::Completionist::Data::CompletionistPersistableState),
        typeid(ViewTutorials::TutorialPersistableState),
        typeid(Quarlow::LevelProgression),
        typeid(Shop::ShopEntryPurchaseTrackingData),
        typeid(InAppPurchase::Data::PersistableState),
        typeid(InventoryItems::PersistableState),
        typeid(Localization::LanguageOverridePersistentState),
    });
}

Korvane::SettingsProviders BakedSettingsProviders::GetMap(const std::vector<Engine::TypeId>& providers)
{
    Korvane::SettingsProviders map;
    for (const Engine::TypeId provider : providers) {
        const Engine::TypeInfo* const info = Engine::Types::Find(provider);
        const auto* const attribute = info ? info->Attribute<Korvane::SettingsProviderAttribute>() : nullptr;
        if (!attribute || !info->createShared)
            throw std::logic_error("No settings provider: " + Engine::TypeName(provider));
        if (!std::ranges::all_of(attribute->MergeDependencies, IsPersistableState)) {
            throw std::logic_error(
                "Merge dependency is not implementing IPersistableState! A merge dependency needs to "
                "implement the IPersistableState interface!");
        }
        map.Set(provider, *attribute);
    }
    return map;
}

} // namespace KorvaneModules::UserSettings
