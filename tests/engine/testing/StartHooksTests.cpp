/*
 * Checks the order of the start hooks round the first scene: a component type carries a reset hook
 * and a first-scene hook, and these and its own callbacks note their names in one shared list.
 */
#include "engine/StartHooks.h"

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> calls;

struct Hooked final : Component {
    void Created() override { calls.emplace_back("created"); }
    void Start() override { calls.emplace_back("started"); }

    static void Describe(TypeDescription<Hooked>& type)
    {
        // The reset hook assigns where the others append. That drops the entries of the run
        // before, so both runs must give the same four.
        type.Is<Component>().Attribute(ResetHook{[] { calls = {"reset"}; }}).Attribute(FirstSceneHook{[] {
            calls.emplace_back("loaded");
        }});
    }
};

} // namespace

TEST(StartHooks, RunOnceInEachRunRoundTheFirstScene)
{
    // The module outlives the host, so it is added just once even if the test is repeated in one
    // process.
    if (!Types::Find(typeid(Hooked)))
        Types::AddModule("com.vudaradidave.hook-tests").Add<Hooked>();
    TestHost host;
    for (int run = 0; run < 2; ++run) {
        Scene::Create("Boot").AddComponent<Hooked>();
        host.Run(0.1f);
        EXPECT_THAT(calls, ElementsAre("reset", "created", "loaded", "started"));
        host.KillAndRestart();
    }
}
