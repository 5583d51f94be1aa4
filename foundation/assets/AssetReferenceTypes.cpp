/*
 * Adds the two resource reference structs and the version component to the module it is given.
 */
#include "foundation/FoundationTypes.h"

#include "engine/types/TypeModule.h"
#include "foundation/assets/AssetVersion.h"
#include "foundation/assets/ResourceReferences.h"

void RegisterAssetReferenceTypes(Engine::TypeModule& module)
{
    module.Add<TextAssetResource, TextureResource, KorvaneModules::EditorTools::AssetVersion>();
}
