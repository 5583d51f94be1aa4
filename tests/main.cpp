#include "boot/GameTypes.h"
#include "engine/testing/TestHost.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <stdexcept>
#include <string>

// The software graphics driver stays loaded: unloaded, its own leaks can't be told from ours.
extern "C" int dlclose(void*)
{
    return 0;
}

/// What `testing::TempDir()` gives: every program has its own, since several run at once.
class TemporaryFolder {
public:
    TemporaryFolder()
    {
        if (!mkdtemp(path.data()))
            throw std::runtime_error("No temporary folder for the tests");
        setenv("TEST_TMPDIR", (path + "/").c_str(), 1);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

private:
    std::string path = "/tmp/quarlow-tests-XXXXXX";
};

int main(int argumentCount, char** arguments)
{
    const TemporaryFolder temporaryFolder;
    testing::InitGoogleTest(&argumentCount, arguments);
    Engine::TestHost::SetFailureReporter([](const std::string& message) { ADD_FAILURE() << message; });
    RegisterGameTypes();
    return RUN_ALL_TESTS();
}
