#include "runtime/bootstrapping/ComposerUtilities.h"

#include "composition/ISystemBuilder.h"
#include "composition/ISystemComposer.h"
#include "engine/types/RegisteredType.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::Bootstrapping {

using Engine::TypeId;
using Engine::TypeInfo;

std::optional<ComposerType> ComposerUtilities::FindComposerType(TypeId type)
{
    const TypeInfo* const info = Engine::Types::Find(type);
    if (info && info->IsA(typeid(Foundation::ISystemBuilder)))
        return ComposerType::SystemBuilder;
    if (info && info->IsA(typeid(SystemComposition::ISystemComposer)))
        return ComposerType::SystemComposer;
    return std::nullopt;
}

ComposerType ComposerUtilities::GetComposerType(TypeId type)
{
    const std::optional<ComposerType> found = FindComposerType(type);
    if (!found)
        throw std::out_of_range("Neither a builder nor a composer: " + Engine::TypeName(type));
    return *found;
}

std::vector<TypeId> ComposerUtilities::ParametersOf(TypeId type)
{
    std::vector<TypeId> types;
    if (const std::optional<TypeInfo::Constructor>& constructor = Engine::RegisteredType(type).constructor) {
        for (const TypeInfo::Parameter& parameter : constructor->parameters)
            types.push_back(parameter.type->target);
    }
    return types;
}

std::vector<const TypeInfo::Output*> ComposerUtilities::OwnOutputsOf(const TypeInfo& type)
{
    std::vector<const TypeInfo::Output*> outputs;
    for (const TypeInfo::Output& output : type.outputs)
        outputs.push_back(&output);
    std::ranges::stable_partition(outputs, &TypeInfo::Output::isField);
    return outputs;
}

} // namespace KorvaneModules::Bootstrapping
