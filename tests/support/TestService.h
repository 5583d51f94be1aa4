#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Engine {
class ServiceProcess;
}

/// The development service, running on a folder of its own. While it lives it stands in for everything outside, over
/// real HTTP; make it before the game starts.
///
///     TestService service;
///     service.Order("/game/v4 code -11 --times 1");
///     ...
///     EXPECT_THAT(service.Log("/game/v4"), ElementsAre(EndsWith("-> -11"), EndsWith("-> 1")));
class TestService {
public:
    /// `settings` take the place of those of the build, for the service alone.
    explicit TestService(const std::map<std::string, std::string>& settings = {});
    ~TestService();

    const std::string& Address() const { return address; }
    /// What `--home` of `./service` would name.
    const std::string& Home() const { return home; }

    /// As `./service WORDS`: gives what it prints, and throws that when it fails.
    std::string Run(const std::vector<std::string>& words) const;
    /// What follows `./service order`. Frames wait long for answers until one is to be late.
    void Order(const std::string& order) const;
    /// The lines of `./service log` that hold `part`; in their path, if it begins with "/".
    std::vector<std::string> Log(const std::string& part = "") const;
    /// A new file with these bytes, for a command that wants one.
    std::string File(const std::string& contents) const;

    /// By signal 9. The game keeps the address, where nobody listens now.
    void Kill();
    /// Again, after `Kill`.
    void Start();

private:
    const std::string home;
    std::vector<std::string> switches;
    std::string address;
    std::unique_ptr<Engine::ServiceProcess> process;
};
