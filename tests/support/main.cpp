#include "boot/GameTypes.h"
#include "engine/net/WebRequest.h"
#include "engine/render/Renderer.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/LogWatch.h"
#include "engine/text/Text.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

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

/// Keeps what the screen showed when a test first failed, beside the test program.
class PictureOfFailure final : public testing::EmptyTestEventListener {
public:
    void OnTestStart(const testing::TestInfo& test) override
    {
        name = Engine::Text::Replace(std::string(test.test_suite_name()) + "." + test.name(), "/", "-");
    }
    void OnTestPartResult(const testing::TestPartResult& result) override
    try {
        if (!result.failed() || name.empty() || !Engine::Renderer::HasGraphics())
            return;
        const std::string file = Engine::Folders::Application() + "/" + std::exchange(name, "") + ".png";
        Engine::Files::WriteBytes(file, Engine::Renderer::ReadScreen().EncodePng());
        std::printf("What the screen showed: %s\n", file.c_str());
    } catch (const Engine::NoneError&) {
        name.clear(); // The test has no host, and so no screen.
    } catch (const Engine::FileError& error) {
        std::printf("What the screen showed can't be kept: %s\n", error.what());
    }

private:
    std::string name;
};

/// For the tests, and the parts of tests, that have no host.
class WatchOfTheLog final : public testing::EmptyTestEventListener {
public:
    void OnTestStart(const testing::TestInfo&) override { watch.emplace(); }
    void OnTestEnd(const testing::TestInfo&) override { watch.reset(); }

private:
    std::optional<Engine::LogWatch> watch;
};

int main(int argumentCount, char** arguments)
{
    const TemporaryFolder temporaryFolder;
    RegisterGameTypes(); // First, since some tests take their cases from the level database.
    Engine::Log::SetVerbose(true); // What a failed test has logged tells what it was doing.
    testing::InitGoogleTest(&argumentCount, arguments);
    Engine::LogWatch::SetFailureReporter([](const std::string& message) { ADD_FAILURE() << message; });
    testing::UnitTest::GetInstance()->listeners().Append(new PictureOfFailure); // Owned there.
    testing::UnitTest::GetInstance()->listeners().Append(new WatchOfTheLog);
    const int result = RUN_ALL_TESTS();
    Engine::WebRequest::Shutdown(); // For tests without a host, whose end would join the threads.
    return result;
}
