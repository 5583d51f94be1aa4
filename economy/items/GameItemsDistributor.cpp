/*
 * Passes items to the consumer registered for their domain, looked up through ConsumerOf on each
 * call. Both public ways to distribute end in the private one, which goes through the whole list
 * before it reports a failure. Withdrawing uses the same look-up, but needs a consumer that is
 * also an IWithdrawable.
 */
#include "economy/items/GameItemsDistributor.h"

#include "engine/core/Guard.h"
#include "engine/core/Log.h"

#include <exception>

namespace KorvaneModules::GameItems {

GameItemsDistributor::GameItemsDistributor(Ref<IGameItemConsumerRegistry> registry)
    : registry(std::move(registry))
{
}

void GameItemsDistributor::Distribute(const GameItemsDistributionPackage& package)
{
    Distribute(package.IterateEntries(), package.DescriptionOfOrigin);
}

// The items may have been paid for, so one that fails doesn't cost the player the others.
void GameItemsDistributor::Distribute(
    const std::vector<GameItemAmount>& items, const std::string& descriptionOfOrigin) const
{
    // The error is kept with the call stack of its throw, since later items may throw as well.
    std::exception_ptr firstError;
    Engine::CallStack firstStack;
    for (const GameItemAmount& item : items) {
        try {
            if (const Ref<IGameItemConsumer> consumer = ConsumerOf(item))
                consumer->TryConsumeGameItem(item, descriptionOfOrigin);
        } catch (...) {
            // Only one error can travel on, so the later ones are logged.
            if (firstError) {
                Engine::Log::Warning("The delivery of {} failed too: {}", item.Id.ToString(),
                    Engine::Guard::Describe(std::current_exception()).message);
            } else {
                firstError = std::current_exception();
                firstStack = Engine::CallStack::OfLastThrow();
            }
        }
    }
    if (firstError) {
        // Later failures may have replaced the last throw, so the stack that belongs to the first
        // error is put back before it is thrown again.
        Engine::CallStack::RestoreLastThrow(firstStack);
        std::rethrow_exception(firstError);
    }
}

bool GameItemsDistributor::CanWithdraw(const GameItemAmount& item) const
{
    const auto withdrawable = Engine::Cast<IWithdrawable>(ConsumerOf(item));
    return withdrawable && withdrawable->CanWithdraw(item);
}

void GameItemsDistributor::Withdraw(const GameItemAmount& item)
{
    const std::string domain = item.Id.Domain.value_or("");
    const Ref<IGameItemConsumer> consumer = ConsumerOf(item);
    // Checked apart from the cast below, so the message tells a missing consumer from one that
    // can't give items back. CanWithdraw isn't asked here; whether the amount is there is left to
    // the consumer.
    if (!consumer)
        throw MissingConsumerException("No consumer found for domain '" + domain + "'.");
    const auto withdrawable = Engine::Cast<IWithdrawable>(consumer);
    if (!withdrawable)
        throw MissingConsumerException("Consumer for domain '" + domain + "' does not implement IWithdrawable.");
    withdrawable->Withdraw(item);
}

Ref<IGameItemConsumer> GameItemsDistributor::ConsumerOf(const GameItemAmount& item) const
{
    // An absent domain is never looked up; an empty one is, like any other name.
    return item.Id.Domain ? registry->TryGetConsumer(*item.Id.Domain) : nullptr;
}

} // namespace KorvaneModules::GameItems
