/*
 * Runs a service process on a fresh folder and points the game's network at it. The constructor
 * writes the settings, starts the process and lengthens the patience for answers; the destructor
 * ends the process before deleting the folder it works in. Commands go out with the same home and
 * switches as the process, so both work on the same data.
 */
#include "tests/support/TestService.h"

#include "engine/net/FramePatience.h"
#include "engine/net/Network.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/ServiceProcess.h"
#include "engine/text/Guid.h"
#include "engine/text/Text.h"
#include "runtime/json/JsonText.h"

#include <gtest/gtest.h>

using namespace Engine;

TestService::TestService(const std::map<std::string, std::string>& settings)
    : home(Paths::Combine(testing::TempDir(), "service-" + Guid::New()))
{
    Files::CreateFolder(home);
    JsonTable all = hashtableFromJson(Files::ReadText(Folders::SettingsFile())).value();
    for (const auto& [name, value] : settings)
        all.Set(name, value);
    // `File` writes into `home`, so the folder must exist by now, and `Start` needs the switches.
    switches = {"--settings", File(toJson(all))};
    Start();
    FramePatience::Set(std::chrono::seconds(20)); // No answer may be late because the machine is busy.
}

TestService::~TestService()
{
    Kill();
    Network::TalkToNobody();
    FramePatience::Set(FramePatience::Usual);
    Files::DeleteFolder(home);
}

std::string TestService::Run(const std::vector<std::string>& words) const
{
    std::vector<std::string> all = {"--home", home};
    all.insert(all.end(), switches.begin(), switches.end());
    all.insert(all.end(), words.begin(), words.end());
    return ServiceProcess::Command(all);
}

void TestService::Order(const std::string& order) const
{
    Run(Text::Split("order " + order, ' '));
    // Such an order wants answers to be late, so the long patience would only hold up the test. It
    // isn't lengthened again afterwards.
    if (order.find(" mute") != std::string::npos || order.find(" slow ") != std::string::npos)
        FramePatience::Set(FramePatience::Usual);
}

std::vector<std::string> TestService::Log(const std::string& part) const
{
    std::vector<std::string> lines = Text::Split(Run({"log"}), '\n');
    std::erase_if(lines, [&](const std::string& line) {
        // Events name paths too.
        const size_t end = part.starts_with('/') ? line.find(' ', line.find('/')) : line.size();
        return line.find(part) >= end;
    });
    return lines;
}

std::string TestService::File(const std::string& contents) const
{
    const std::string file = Paths::Combine(home, Guid::New());
    Files::WriteText(file, contents);
    return file;
}

void TestService::Kill()
{
    process.reset();
}

void TestService::Start()
{
    process = std::make_unique<ServiceProcess>(home, switches);
    address = process->Address();
    Network::TalkToService(address);
}
