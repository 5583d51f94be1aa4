#pragma once

#include "economy/purchasing/IGameItemEventProperties.h"
#include "economy/purchasing/IStorePurchaseResolver.h"

namespace Client::Mocks {

/// No item of this game is special to analytics.
class MockGameItemsEventProperties final : public ::KorvaneModules::Purchasing::Products::IGameItemEventProperties {
public:
    ByItem Get() const override { return {}; }
};

/// This game has one store, so there is never a choice to make.
class MockStorePurcahseResolver final : public ::KorvaneModules::Purchasing::IStorePurchaseResolver {
public:
    Fibers::Routine Resolve(::KorvaneModules::Purchasing::StorePurchaseOffer,
        Ref<::KorvaneModules::Purchasing::ResultBox<::KorvaneModules::Purchasing::StorePurchaseResult>>) override
    {
        co_return;
    }
};

} // namespace Client::Mocks
