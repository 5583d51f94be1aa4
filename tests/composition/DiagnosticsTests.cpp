/*
 * Builds a small system graph, in which a bakery needs a mill and an oven, and checks what the
 * container can report about it. The tests read the recorded resolve tree, the list of systems not
 * yet built, the error for a second object of one type, and static methods called with built
 * instances. The fixture gives each test a new container with nothing resolved, so the order of
 * Resolve calls inside a test decides what is recorded.
 */
#include "composition/DIContainer.h"
#include "composition/DIReporter.h"
#include "composition/DebugDataBuilder.h"
#include "composition/DuplicateInstanceDetector.h"
#include "composition/Exceptions.h"
#include "composition/IProducer.h"
#include "composition/MethodInvoker.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "tests/composition/Composer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::DI;
using Engine::MakeRef;
using Engine::Ref;
using Engine::TypeDescription;
using KorvaneModules::SystemComposition::ISystemComposer;
using testing::HasSubstr;

namespace {

struct IFlour {
    virtual ~IFlour() = default;
};
struct Flour final : IFlour {
    static void Describe(TypeDescription<Flour>& type) { type.Is<IFlour>(); }
};

class Mill final : public ISystemComposer {
public:
    // Typed as the interface, so what the mill gives names IFlour while the object behind it is a
    // Flour.
    Ref<IFlour> flour = MakeRef<Flour>();
    static void Describe(TypeDescription<Mill>& type)
    {
        type.Is<ISystemComposer>().Built<>().Gives<&Mill::flour>("flour");
    }
};
class Oven final : public Composer<Oven> {
public:
    using Composer::Composer;
};
class Bakery final : public Composer<Bakery, Mill, Oven> {
public:
    using Composer::Composer;
    // The bool becomes an int: 1 when the bakery holds the very same oven object, 0 otherwise.
    static int CountOvens(const Ref<Bakery>& bakery, const Ref<Oven>& oven) { return bakery->Got<Oven>() == oven; }
    static void Describe(TypeDescription<Bakery>& type)
    {
        Composer::Describe(type);
        type.Function<&Bakery::CountOvens>("CountOvens", "bakery", "oven");
    }
};

class ContainerDiagnostics : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        // GoogleTest runs this once, before the first fixture object exists, so the types are
        // registered by the time the container's constructor receives them.
        Types::AddModule("com.vudaradidave.diagnostics.tests").Add<Flour, Mill, Oven, Bakery>();
    }

    DIContainer container{{typeid(Bakery), typeid(Mill), typeid(Oven)}};
};

} // namespace

TEST_F(ContainerDiagnostics, RecordWhatNeededWhat)
{
    // Set before the first Resolve, so that both calls below are recorded.
    container.SetDebugData(MakeRef<DebugDataBuilder>(container));
    container.Resolver().Resolve<Bakery>();
    container.Resolver().Resolve<Oven>();

    const ResolveStepDebugData& root = *container.DebugData()->Root();
    // One child for each Resolve call above. The asserts stop the test before the indexing below
    // could run past the end.
    ASSERT_EQ(root.children.size(), 2u);
    ASSERT_EQ(root.children[0]->children.size(), 2u);
    const ProducerDebugData& bakery = *root.children[0]->producerDebugData;
    const ProducerDebugData& mill = *root.children[0]->children[0]->producerDebugData;
    const ProducerDebugData& oven = *root.children[0]->children[1]->producerDebugData;
    EXPECT_EQ(mill.producer->Name(), "Mill");
    EXPECT_TRUE(bakery.resolvedExplicitly && !bakery.resolvedImplicitly);
    EXPECT_TRUE(!mill.resolvedExplicitly && mill.resolvedImplicitly);
    // The oven counts as both: the bakery pulled it in first, then the test asked for it by name.
    EXPECT_TRUE(oven.resolvedExplicitly && oven.resolvedImplicitly);
    EXPECT_EQ(bakery.dependencies.Count(), 2u);
    // Compared by address, so the tree and the consumer list must share one record per producer.
    EXPECT_EQ(mill.consumers[0], &bakery);
    // Four steps lie under the root, but the oven appears in two of them, which leaves three
    // producers.
    EXPECT_EQ(container.DebugData()->GetProducerMetrics().size(), 3u);
    EXPECT_THAT(DIReporter::PrintDependencyTree(*container.DebugData()), HasSubstr("  Bakery\n"));
}

TEST_F(ContainerDiagnostics, ListTheSystemsThatNobodyNeeded)
{
    container.Resolver().Resolve<Mill>();
    // Each name follows a line break, so the text is empty once the bakery has pulled in the oven
    // too.
    EXPECT_EQ(DIReporter::PrintListOfRemainingSystemBuildersNotBooted(container),
        "\n" + TypeName(typeid(Bakery)) + "\n" + TypeName(typeid(Oven)));
    container.Resolver().Resolve<Bakery>();
    EXPECT_EQ(DIReporter::PrintListOfRemainingSystemBuildersNotBooted(container), "");
}

TEST_F(ContainerDiagnostics, ReportASecondObjectOfAType)
{
    DIContainer withFlour({typeid(Mill), typeid(Flour)});
    // Created before anything is resolved, so that it sees the mill's flour being made.
    const DuplicateInstanceDetector detector(withFlour);
    withFlour.Resolver().Resolve<Mill>();
    // Asking for the mill again must not count as a second object.
    withFlour.Resolver().Resolve<Mill>();
    try {
        withFlour.Resolver().Resolve<Flour>(); // The mill only says that it gives an IFlour.
        FAIL() << "Nothing was thrown";
    } catch (const ResolveException& error) {
        EXPECT_THAT(error.what(),
            HasSubstr("DuplicateInstanceError: Flour created twice. First created resolving Mill. (Are we "
                      "injecting/configuring concrete types?)"));
    }
}

TEST_F(ContainerDiagnostics, CallStaticMethodsWithWhatWasBuilt)
{
    // The method exists, but no bakery or oven has been built yet to pass to it. An unknown name
    // gives a different exception, as checked last.
    EXPECT_THROW(
        MethodInvoker::ResolveStaticMethod<Bakery>(*container.InstanceLocator(), "CountOvens"), std::runtime_error);
    container.Resolver().Resolve<Bakery>();
    EXPECT_EQ(*MethodInvoker::ResolveStaticMethod<Bakery>(*container.InstanceLocator(), "CountOvens").As<int>(), 1);
    EXPECT_THROW(
        MethodInvoker::ResolveStaticMethod<Bakery>(*container.InstanceLocator(), "Absent"), std::invalid_argument);
}
