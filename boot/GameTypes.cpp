#include "boot/GameTypes.h"

#include "analytics/AnalyticsTypes.h"
#include "assets/objects/PersistentObjectPoolTypes.h"
#include "assets/objects/RandomTypes.h"
#include "boot/Boot_DI.h"
#include "boot/loading/BootView.h"
#include "boot/loading/FallingToys.h"
#include "content/ContentTypes.h"
#include "content/authoring/LevelRecipe.h"
#include "economy/EconomyTypes.h"
#include "engine/EngineTypes.h"
#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"
#include "fibers/FiberTypes.h"
#include "foundation/FoundationTypes.h"
#include "foundation/constants/Constants.h"
#include "foundation/lifecycle/ComponentLifecycleTypes.h"
#include "level/LevelTypes.h"
#include "meta/MetaTypes.h"
#include "presentation/audio/AudioTypes.h"
#include "presentation/elements/ElementTypes.h"
#include "presentation/screens/ScreenTypes.h"
#include "runtime/configuration/ConfigurationTypes.h"
#include "runtime/device/DeviceTypes.h"
#include "runtime/tools/RuntimeToolsTypes.h"
#include "services/ServiceTypes.h"
#include "services/settings/UserSettingsTypes.h"

void RegisterGameTypes()
{
    using Engine::Types;

    Engine::RegisterEngineTypes(Types::AddModule("Engine"));
    Types::AddModule("Game")
        .Add<Constants, Code::BootStrapping::BootBaseForDI, Boot_DI, BootFlow::BootView, BootFlow::FallingToys>();
    RegisterFoundationTypes(Types::AddModule("com.vudaradidave.foundation"));
    Fibers::RegisterFiberTypes(Types::AddModule("com.vudaradidave.fibers"));
    KorvaneModules::ComponentLifecycle::RegisterComponentLifecycleTypes(
        Types::AddModule("com.vudaradidave.component-lifecycle"));
    KorvaneModules::Random::RegisterRandomTypes(Types::AddModule("com.vudaradidave.random"));
    KorvaneModules::RuntimeTools::RegisterRuntimeToolsTypes(Types::AddModule("com.vudaradidave.runtime-tools"));
    RegisterDeviceTypes(Types::AddModule("com.vudaradidave.device"));
    RegisterConfigurationTypes(Types::AddModule("com.vudaradidave.configuration"));
    RegisterServiceTypes(Types::AddModule("com.vudaradidave.cloud"));
    RegisterAnalyticsTypes(Types::AddModule("com.vudaradidave.analytics"));
    KorvaneModules::PersistentObjectPooling::RegisterPersistentObjectPoolingTypes(
        Types::AddModule("com.vudaradidave.persistent-object-pooling"));
    KorvaneModules::Audio::RegisterAudioTypes(Types::AddModule("com.vudaradidave.audio"));
    RegisterScreenTypes(Types::AddModule("com.vudaradidave.screens"));
    Client::UI::RegisterInterfaceElementTypes(Types::AddModule("com.vudaradidave.interface-elements"));
    KorvaneModules::UserSettings::RegisterUserSettingsTypes(Types::AddModule("com.vudaradidave.user-settings"));
    KorvaneModules::InventoryItems::RegisterInventoryTypes(Types::AddModule("com.vudaradidave.inventory-items"));
    KorvaneModules::Quarlow::RegisterLevelTypes(Types::AddModule("com.vudaradidave.quarlow-level"));
    Client::RegisterMetaTypes(Types::AddModule("com.vudaradidave.level-display"));
    Client::Quarlow::RegisterLevelRecipeTypes(Types::AddModule("com.vudaradidave.level-recipes"));
    RegisterContentTypes(Types::AddModule("com.vudaradidave.quarlow-content"));
}
