#include "runtime/bootstrapping/ComposerRepository.h"

#include "runtime/bootstrapping/ComposerUtilities.h"

#include <stdexcept>

namespace KorvaneModules::Bootstrapping {

void ComposerRepository::AddComposerTypes(const std::vector<Engine::TypeId>& types)
{
    for (const Engine::TypeId type : types) {
        if (!ComposerUtilities::FindComposerType(type)) {
            throw std::invalid_argument(
                "Type " + Engine::SimpleTypeName(type) + " does not implement ISystemBuilder or ISystemComposer!");
        }
        composerTypes.push_back(type);
    }
}

} // namespace KorvaneModules::Bootstrapping
