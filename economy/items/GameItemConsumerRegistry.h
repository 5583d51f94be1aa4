#pragma once

#include "economy/items/IGameItemConsumer.h"

namespace KorvaneModules::GameItems {

/// One consumer for each domain. They register while the systems are built, and stay.
class IGameItemConsumerRegistry {
public:
    virtual ~IGameItemConsumerRegistry() = default;

    /// Throws when its domain is taken.
    virtual void Register(Ref<IGameItemConsumer> consumer) = 0;
    /// None for a domain without a consumer.
    virtual Ref<IGameItemConsumer> TryGetConsumer(const std::string& domain) const = 0;
};

class GameItemConsumerRegistry final : public IGameItemConsumerRegistry {
public:
    void Register(Ref<IGameItemConsumer> consumer) override;
    Ref<IGameItemConsumer> TryGetConsumer(const std::string& domain) const override;

private:
    OrderedMap<std::string, Ref<IGameItemConsumer>> consumers;
};

} // namespace KorvaneModules::GameItems
