#include "foundation/FoundationTypes.h"

#include "engine/core/TypeModule.h"
#include "foundation/assets/BuildSupportSystem.h"
#include "foundation/assets/ResourceReferences.h"
#include "foundation/constants/ConstantsProvider.h"
#include "foundation/lifecycle/ApplicationLifeCycleSystemBuilder.h"
#include "foundation/lifecycle/BootSessionStoreStore.h"

void RegisterFoundationTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;

    module.Add<Foundation::IConstantsProvider, Foundation::ConstantsProvider, BuildSupport::IBuildProperties,
        BuildSupport::BuildProperties, BuildSupport::BuildSupportSystem, BuildSupport::BuildSupportSystemBuilder>();
    module.Add<TextAssetResource, TextureResource>();
    module.Add<ApplicationLifeCycle::IApplicationLifeCycleEvents, Foundation::IApplicationLifeCycleEvents,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System,
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder, Configuration::Recovery::SessionDto>();
}
