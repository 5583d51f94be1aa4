/*
 * The end of a frame, a pause and the quit all lead to the store's `WriteIfPending`; `Serve` has
 * to come before them, as the pointer is null until then.
 */
#include "services/settings/internal/UserSettingsManagerLifecycle.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/UserSettingsManager.h"

#include <limits>

namespace KorvaneModules::UserSettings {

void UserSettingsManagerLifecycle::LateUpdate()
{
    userSettings->WriteIfPending();
}

void UserSettingsManagerLifecycle::Paused(bool)
{
    userSettings->WriteIfPending();
}

void UserSettingsManagerLifecycle::Quit()
{
    userSettings->WriteIfPending();
}

void UserSettingsManagerLifecycle::Describe(TypeDescription<UserSettingsManagerLifecycle>& type)
{
    // No order is higher, so other components have had their turn first.
    type.Is<Component>().ExecutionOrder(std::numeric_limits<int32_t>::max());
}

} // namespace KorvaneModules::UserSettings
