/*
 * Adds the types of the sights to the module that the caller hands in, and keeps nothing itself.
 * Components, settings and the types they use are registered side by side.
 */
#include "content/ContentTypes.h"

#include "content/sights/BlurRendererFeature.h"
#include "content/sights/Butterfly.h"
#include "content/sights/Cuttable.h"
#include "content/sights/CuttableGrassSettings.h"
#include "content/sights/FleeEntity.h"
#include "content/sights/FleeEntityFigure.h"
#include "content/sights/LiquidContainer.h"
#include "content/sights/LiquidSettings.h"
#include "content/sights/MirrorCamera.h"
#include "content/sights/Vortex.h"
#include "content/sights/VortexSuction.h"
#include "content/sights/WorldEffects.h"
#include "engine/types/TypeModule.h"

void RegisterSightTypes(Engine::TypeModule& module)
{
    // These two live in a namespace, unlike the types below, and are therefore named in full.
    module.Add<Code::Client::Quarlow::CuttableGrassSettings, Code::Client::Quarlow::Cuttable>();
    module.Add<Vortex, VortexSuction, LiquidSettings, LiquidContainer, WorldEffects>();
    // The nested BlurSettings is listed as a type of its own beside the class that holds it.
    module.Add<MirrorCamera, RenderPassEvent, BlurRendererFeature::BlurSettings, BlurRendererFeature>();
    module.Add<Butterfly, FleeEntity, FleeEntityFigure>();
}
