/*
 * Fills the type registry in one go, module by module. The engine comes first, then the few types
 * of the boot, the fibers and the larger parts of the game. A second call changes nothing.
 */
#include "boot/GameTypes.h"

#include "analytics/AnalyticsTypes.h"
#include "assets/AssetTypes.h"
#include "boot/Boot_DI.h"
#include "boot/DummyScript.h"
#include "boot/loading/BootView.h"
#include "boot/loading/FallingToys.h"
#include "content/ContentTypes.h"
#include "economy/EconomyTypes.h"
#include "engine/EngineTypes.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "fibers/FiberTypes.h"
#include "foundation/FoundationTypes.h"
#include "level/LevelTypes.h"
#include "meta/MetaTypes.h"
#include "presentation/PresentationTypes.h"
#include "runtime/RuntimeTypes.h"
#include "runtime/constants/Constants.h"
#include "services/ServiceTypes.h"

void RegisterGameTypes()
{
    using Engine::Types;

    // Boot_DI stands for the whole set: it is registered below and nowhere else in this function,
    // so finding it means that an earlier call came this far.
    if (Types::Find(typeid(Boot_DI)))
        return; // A test launches the whole program.
    Engine::RegisterEngineTypes(Types::AddModule("Engine"));
    Types::AddModule("Game")
        .Add<Constants, Code::BootStrapping::BootBaseForDI, Boot_DI, BootFlow::BootView, BootFlow::FallingToys,
            Code::Dummy::DummyScript>();
    Fibers::RegisterFiberTypes(Types::AddModule("com.vudaradidave.fibers"));
    // From here on no module is handed over, unlike for the engine and the fibers.
    RegisterFoundationTypes();
    RegisterRuntimeTypes();
    RegisterAssetTypes();
    RegisterServiceTypes();
    RegisterAnalyticsTypes();
    RegisterPresentationTypes();
    RegisterEconomyTypes();
    RegisterLevelTypes();
    RegisterMetaTypes();
    RegisterContentTypes();
}
