/*
 * Turns a list of composers that failed to boot into an exception whose message names the causes.
 * `MissingObjectsFinder` first drops the missing objects that a failed composer would have given,
 * since these are only consequences. `BootstrapExceptionMessageGenerator` then writes what is left
 * as two lists, by object and by composer.
 */
#include "runtime/bootstrapping/BootstrapException.h"

#include "composition/Instantiation.h"
#include "engine/types/RegisteredType.h"
#include "runtime/bootstrapping/ComposerUtilities.h"

#include <unordered_set>

namespace KorvaneModules::Bootstrapping {

using Engine::TypeId;
using Engine::TypeName;

namespace {

/// The class whose members the composer or builder would give.
const Engine::TypeInfo& GiverOf(TypeId composer)
{
    const Engine::TypeInfo& info = Engine::RegisteredType(composer);
    // A system builder is judged by the outputs of its system type, other composers by their own.
    return ComposerUtilities::GetComposerType(composer) == ComposerType::SystemBuilder ? DI::SystemTypeOf(info) : info;
}

} // namespace

std::vector<ComposerInfo> MissingObjectsFinder::GetMissingObjects(const BootFailedData& data)
{
    std::unordered_set<TypeId> wouldBeGiven;
    for (const ComposerInfo& failed : data.ComposerInfos) {
        for (const Engine::TypeInfo::Output* output : ComposerUtilities::OwnOutputsOf(GiverOf(failed.ComposerType)))
            wouldBeGiven.insert(output->type);
    }

    std::vector<ComposerInfo> causes;
    // A copy, as its missing arguments are cut down here while `data` stays unchanged.
    for (ComposerInfo failed : data.ComposerInfos) {
        // If A misses X, and B would give X but misses Y, then X is erased from A. A is left with
        // nothing and is dropped, and B stays as the cause, with Y.
        std::erase_if(failed.MissingArguments, [&](TypeId missing) { return wouldBeGiven.contains(missing); });
        if (!failed.MissingArguments.empty())
            causes.push_back(std::move(failed));
    }
    return causes;
}

std::string BootstrapExceptionMessageGenerator::GenerateMessage(const BootFailedData& data)
{
    std::string objects = "Failed booting. The following objects was not provided by any booted composer, nor provided "
                          "as initialization objects:\n";
    std::string composers = "The following composers failed booting due to these missing objects:\n";
    for (const ComposerInfo& cause : MissingObjectsFinder::GetMissingObjects(data)) {
        composers += "\t" + TypeName(cause.ComposerType) + ", missing parameters:\n";
        for (const TypeId missing : cause.MissingArguments) {
            // An object is listed once for each composer that misses it.
            objects += "\t" + TypeName(missing) + "\n";
            composers += "\t\t" + TypeName(missing) + "\n";
        }
    }
    return objects + composers;
}

BootstrapException::BootstrapException(std::vector<ComposerInfo> composerInfos)
    : std::runtime_error(CreateMessage(std::move(composerInfos)))
{
}

std::string BootstrapException::CreateMessage(std::vector<ComposerInfo> composerInfos)
{
    return BootstrapExceptionMessageGenerator::GenerateMessage({std::move(composerInfos)});
}

} // namespace KorvaneModules::Bootstrapping
