/*
 * Maps each domain to a single consumer, which is asked for its domain once, on registering.
 */
#include "economy/items/GameItemConsumerRegistry.h"

#include <stdexcept>

namespace KorvaneModules::GameItems {

void GameItemConsumerRegistry::Register(Ref<IGameItemConsumer> consumer)
{
    // Fetched first, because the consumer is moved away in the next statement and the error
    // message needs the name too.
    const std::string domain = consumer->DomainId();
    if (!consumers.TryAdd(domain, std::move(consumer)))
        throw std::invalid_argument("The domain `" + domain + "` is already registered");
}

Ref<IGameItemConsumer> GameItemConsumerRegistry::TryGetConsumer(const std::string& domain) const
{
    const Ref<IGameItemConsumer>* const consumer = consumers.Find(domain);
    return consumer ? *consumer : nullptr;
}

} // namespace KorvaneModules::GameItems
