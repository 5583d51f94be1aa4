#pragma once

#include "boot/Boot_DI.h"
#include "level/runner/CoreLevelRunner.h"

#include <optional>
#include <string>

/// The game's systems with a bare level runner that tests can look into: no session, no lives, no views after an end.
/// Plays the named level first, then the next in order of name after each that is won, or the same again.
class LevelGame final : public Boot_DI {
public:
    /// From the first frame on.
    const Client::Quarlow::CoreLevelRunner& Runner() const { return runner.value(); }
    const std::string& LevelName() const { return levelName; }

protected:
    void InitializeCrashReporter() override { }
    Fibers::Routine LoadAssets(DIContainer*) override { co_return; }
    Fibers::Routine StartGame(Engine::Ref<IDIInstanceLocator> locator) override;

private:
    friend LevelGame& StartLevelGame(const std::string& levelName);

    std::string levelName;
    std::optional<Client::Quarlow::CoreLevelRunner> runner;
};

/// Makes such a game in the scene. Needs the application.
LevelGame& StartLevelGame(const std::string& levelName);
