/*
 * Puts together a session's playing context from its level proxy.
 */
#include "level/session/LevelContextExtractor.h"

#include "level/databases/QuarlowLevelProxy.h"

namespace Client {

KorvaneModules::LevelAbstractions::LevelPlayingContext LevelContextExtractor::ExtractContext(
    const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>& levelProxy)
{
    // Other kinds of proxy carry no flow context, so the cast gives none for them and the normal
    // flow is used.
    const auto ours = Engine::Cast<Quarlow::QuarlowLevelProxy>(levelProxy);
    return {ours ? std::string_view(ours->FlowContext()) : LevelFlowContext::NORMAL, levelProxy->LevelType(),
        levelProxy->Difficulty()};
}

} // namespace Client
