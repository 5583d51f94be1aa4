/*
 * Makes the completionist's types known to a type module, grouped as data, system and button,
 * views, and what comes before an attempt.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/features/completionist/CompletionistFeatureButton.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/completionist/CompletionistPreAttemptRunner.h"
#include "meta/features/completionist/CompletionistSystem.h"
#include "meta/features/completionist/internal/CompletionistInfoViewController.h"
#include "meta/features/completionist/internal/CompletionistPreGameView.h"
#include "meta/features/completionist/internal/CompletionistRewardEntry.h"
#include "meta/features/completionist/internal/CompletionistView.h"

namespace Client {

void RegisterCompletionistTypes(Engine::TypeModule& module)
{
    using namespace Completionist::PreAttempt;

    // The local feature and the view controllers are not in these lists, because
    // CompletionistSystem constructs them itself. The same goes for the pre-attempt factory and
    // runner, which their own system and factory make.
    module.Add<CompletionistEventReward, CompletionistConfig, Completionist::Data::CompletionistPersistableState>();
    module.Add<CompletionistSystem, CompletionistFeatureButton>();
    module.Add<CompletionistView, CompletionistRewardEntry, CompletionistInfoView>();
    module.Add<CompletionistPreAttemptRunnerSystem, CompletionistPreGameView>();
}

} // namespace Client
