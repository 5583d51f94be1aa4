#include "boot/GameTypes.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

// The software graphics driver stays loaded: unloaded, its own leaks can't be told from ours.
extern "C" int dlclose(void*)
{
    return 0;
}

int main(int argumentCount, char** arguments)
{
    testing::InitGoogleTest(&argumentCount, arguments);
    Engine::TestHost::SetFailureReporter([](const std::string& message) { ADD_FAILURE() << message; });
    RegisterGameTypes();
    return RUN_ALL_TESTS();
}
