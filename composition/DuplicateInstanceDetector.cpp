/*
 * Watches finished steps and remembers, for each type, the first instance that was constructed and
 * the step it came from. A different object of the same type adds an error to the later step,
 * which names the earlier one; nothing is thrown here.
 */
#include "composition/DuplicateInstanceDetector.h"

#include "composition/DIContainer.h"
#include "composition/Errors.h"
#include "composition/IProducer.h"
#include "composition/internal/Product.h"
#include "composition/internal/RecursiveResolver.h"

namespace KorvaneModules::DI {

DuplicateInstanceDetector::DuplicateInstanceDetector(DIContainer& container)
    : stack(container.GetRecursiveResolver().Stack())
    , postResolveStep(container.GetRecursiveResolver().PostResolveStep.Subscribe(
          [this](const Ref<ResolveStep>& step) { Check(step); }))
{
}

void DuplicateInstanceDetector::Check(const Ref<ResolveStep>& step)
{
    // Steps that constructed nothing are passed over, as are results of other classes than
    // Product.
    const auto* const product = dynamic_cast<const Product*>(step->Result.Get());
    if (!step->Construction || !product)
        return;
    const IProducer* const producer = product->GetProducer();
    // A single product, or one without a producer, is checked by its wrapped instance; a composite
    // by each of the instances it brought.
    if (!producer || producer->Anatomy() == IProduct::Anatomy::Single) {
        Check(product->WrappedInstance(), step);
        return;
    }
    for (const AnyRef& instance : product->Instances())
        Check(instance, step);
}

void DuplicateInstanceDetector::Check(const AnyRef& instance, const Ref<ResolveStep>& step)
{
    // An empty reference has no object to compare.
    if (!instance)
        return;
    // try_emplace leaves an existing entry alone, so the first instance stays the measure. If A
    // comes first, A again passes, while B and then C of the same type are each reported against
    // A.
    const auto [place, isFirst] = typesCreated.try_emplace(instance.Type(), instance, step);
    const Entry& first = place->second;
    if (!isFirst && !(first.instance == instance))
        step->ExternalErrors.push_back(MakeRef<DuplicateInstanceError>(stack, instance.Type(), *first.originalStep));
}

} // namespace KorvaneModules::DI
