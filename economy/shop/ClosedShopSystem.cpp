/*
 * Provides a shop view flow that finishes as soon as it runs, so code that starts a visit needs no
 * special case for a closed shop.
 */
#include "economy/shop/ClosedShopSystem.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Shop {

namespace {

class EmptyFlow final : public Fibers::IFiberRunnable {
public:
    Fibers::Routine Run() override { co_return; }
    void OnExit() override { }
};

class EmptyFlowFactory final : public IShopViewFlowFactory {
public:
    // Ignores the purchase and the flag, and makes a new flow for each visit.
    Ref<Fibers::IFiberRunnable> CreateFlow(Ref<Purchasing::Purchase>, bool) override { return MakeRef<EmptyFlow>(); }
};

} // namespace

ClosedShopSystem::ClosedShopSystem()
    : shopViewFlowFactory(MakeRef<EmptyFlowFactory>())
{
}

void ClosedShopSystem::Describe(TypeDescription<ClosedShopSystem>& type)
{
    // The empty list states that this system needs nothing from others.
    type.Is<SystemComposition::ISystemComposer>().Built<>().Gives<&ClosedShopSystem::shopViewFlowFactory>(
        "shopViewFlowFactory");
}

} // namespace KorvaneModules::Shop
