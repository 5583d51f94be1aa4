/*
 * Shows a view whose root object carries test components and looks at which of their marked
 * methods receive a service. The components describe themselves to the type registry,
 * ShowInstantly triggers the injection, and Needy keeps each presenter it is given so that calls
 * can be counted. Components are added before the view is shown, as that is when they are served.
 */
#include "presentation/canvas/ViewDependencyInjector.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace Engine;
using KorvaneModules::ViewPresentation::IViewPresenter;

namespace {

class INobodyProvides {
public:
    virtual ~INobodyProvides() = default;
};

class Needy : public Component {
public:
    void Initialize(const Ref<IViewPresenter>& presenter) { received.push_back(presenter.Get()); }
    void InitializeMore() { ADD_FAILURE() << "Of two marked methods only the first counts."; }
    static void Describe(TypeDescription<Needy>& type)
    {
        type.Is<Component>().InjectOnShown<&Needy::Initialize>().InjectOnShown<&Needy::InitializeMore>();
    }

    std::vector<IViewPresenter*> received;
};

// Names only its base and marks no method itself, so it must receive nothing: marks are not
// inherited.
class HeirOfNeedy final : public Needy {
public:
    static void Describe(TypeDescription<HeirOfNeedy>& type) { type.Is<Needy>(); }
};

class Greedy final : public Component {
public:
    void Initialize(const Ref<INobodyProvides>&) { }
    static void Describe(TypeDescription<Greedy>& type) { type.Is<Component>().InjectOnShown<&Greedy::Initialize>(); }
};

struct ViewInjection : testing::Test {
    ViewInjection()
    {
        // Registered types outlast a single test while the fixture is built anew for each, so they
        // are added only the first time.
        if (!Types::Find(typeid(Needy)))
            Types::AddModule("com.vudaradidave.injection-tests").Add<Needy, HeirOfNeedy, Greedy>();
        game.Start();
        presenter = game.Get<IViewPresenter>();
        view = Scene::Create("View").AddComponent<Client::ExampleView>();
    }

    BootedGame game;
    Ref<IViewPresenter> presenter;
    Handle<Client::ExampleView> view;
};

} // namespace

TEST_F(ViewInjection, ReachesTheRootsOwnMethodsAtEveryShowing)
{
    const auto& onRoot = view->ViewObject().AddComponent<Needy>();
    const auto& heir = view->ViewObject().AddComponent<HeirOfNeedy>();
    const auto& below = Scene::Create("Child", &view->ViewObject()).AddComponent<Needy>();
    // Two showings give two injections; hiding adds none.
    presenter->ShowInstantly(view);
    presenter->HideInstantly(view);
    presenter->ShowInstantly(view);
    EXPECT_THAT(onRoot.received, testing::ElementsAre(presenter.Get(), presenter.Get()));
    EXPECT_TRUE(heir.received.empty());
    EXPECT_TRUE(below.received.empty());
}

TEST_F(ViewInjection, AServiceThatNobodyProvidesIsAnErrorThatNamesIt)
{
    const auto& before = view->ViewObject().AddComponent<Needy>();
    view->ViewObject().AddComponent<Greedy>();
    const auto& after = view->ViewObject().AddComponent<Needy>();
    // Components are served in the order they were added: the first has its presenter, Greedy
    // throws, and the last is not reached.
    EXPECT_THAT([this] { presenter->ShowInstantly(view); },
        testing::ThrowsMessage<std::exception>(testing::HasSubstr("INobodyProvides")));
    EXPECT_EQ(before.received.size(), 1u);
    EXPECT_TRUE(after.received.empty());
}
