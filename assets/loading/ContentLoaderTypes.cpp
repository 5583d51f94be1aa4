/*
 * Adds the two composers of content loading, the general one and the client's, to the engine's
 * type module.
 */
#include "assets/AssetTypes.h"

#include "assets/loading/ClientSystemContentLoaderSystem.h"
#include "assets/loading/SystemContentLoaderSystemComposer.h"
#include "engine/types/TypeModule.h"

void RegisterContentLoaderTypes(Engine::TypeModule& module)
{
    module.Add<KorvaneModules::SystemContentLoader::SystemContentLoaderSystemComposer,
        Client::ClientSystemContentLoaderSystem>();
}
