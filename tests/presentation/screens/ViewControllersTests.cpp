/*
 * Checks that the first provider registered for a type makes its view controller, and that a type
 * without a provider is named in the error. Each provider hands its number to the controllers it
 * makes, and Maker gives it back, which tells the two providers apart. An assertion at compile
 * time covers starting a routine on a temporary controller.
 */
#include "presentation/screens/ViewControllersSystem.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::ViewControllers;
using Engine::MakeRef;
using Engine::Ref;

namespace {

struct Question : IViewController {
    virtual int Maker() const = 0;
};

struct Answered final : Question {
    explicit Answered(int maker)
        : maker(maker)
    {
    }
    int Maker() const override { return maker; }
    Fibers::Routine ShowUntilResolved() override { co_return; }
    int maker;
};

struct Unknown : IViewController { };

// Forwarding keeps the kind of value: with & the call is tried on a named object, without it on a
// temporary.
template <class Held>
concept CanBeShown = requires(Held&& held) { std::forward<Held>(held)->ShowUntilResolved(); };
static_assert(CanBeShown<NewViewController<Question>&> && !CanBeShown<NewViewController<Question>>,
    "A routine must not begin whose controller is gone with the end of the line");

struct Provider final : IViewControllersProvider {
    explicit Provider(int number)
        : number(number)
    {
    }
    // Answers for Question alone, which leaves Unknown without a provider.
    bool HasViewController(Engine::TypeId type) const override { return type == typeid(Question); }
    Ref<IViewController> CreateViewController(Engine::TypeId) override { return MakeRef<Answered>(number); }
    int number;
};

} // namespace

TEST(ViewControllers, TheFirstProviderOfATypeMakesIt)
{
    const ViewControllersSystem system;
    system.viewControllersProviderRegistry->RegisterProvider(MakeRef<Provider>(1));
    system.viewControllersProviderRegistry->RegisterProvider(MakeRef<Provider>(2));
    const auto question = system.viewControllerFactory->CreateViewController<Question>();
    EXPECT_EQ(question->Maker(), 1);
    try {
        system.viewControllerFactory->CreateViewController<Unknown>();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "No provider found for view controller of type Unknown");
    }
}
